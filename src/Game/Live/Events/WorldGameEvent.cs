using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>A live event with a world of its own.</summary>
[DeclaredOnly]
public sealed class WorldGameEvent : AssetContent
{
    public World? world;

    public string? DisplayName => null;

    /// <summary>How often the player has joined.</summary>
    public int JoinCount => 0;

    /// <summary>How many milestones are reached.</summary>
    public int CurrMileIndex => 0;
}
