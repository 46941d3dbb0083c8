using Engine;

namespace KZRA.Core.Poolings;

/// <summary>Names a pool by a text.</summary>
public sealed class MonoPoolIdProvider_String : SceneComponent, IPoolIdProvider
{
    public string poolId = "";

    public object? GetPoolId() => poolId;
}
