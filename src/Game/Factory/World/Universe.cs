using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>All worlds: the factory that every player has, then that of the live event.</summary>
[DeclaredOnly]
public sealed class Universe : AssetContent
{
    public IReadOnlyList<World> Worlds => [];

    public World? MainWorld => null;
}
