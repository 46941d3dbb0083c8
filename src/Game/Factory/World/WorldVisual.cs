using Engine;
using Varrow.Idle;

/// <summary>All that is seen of a world.</summary>
[DeclaredOnly]
public sealed class WorldVisual : SceneComponent
{
    /// <summary>That of the world which the player sees.</summary>
    public static WorldVisual? Instance => null;

    public World? World => null;
}
