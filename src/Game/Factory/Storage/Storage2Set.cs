using Engine;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

/// <summary>Storages that serve one purpose.</summary>
[DeclaredOnly]
public sealed class Storage2Set : AssetContentSaveless
{
    public IReadOnlyList<IStorage2> Storages => [];
}
