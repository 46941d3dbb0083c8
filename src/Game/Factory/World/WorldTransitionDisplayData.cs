using Engine;
using Varrow.Idle;

/// <summary>What the player sees while one world, or one factory level, takes the place of another.</summary>
[DeclaredOnly]
public sealed class WorldTransitionDisplayData
{
    private WorldTransitionDisplayData() { }

    public static WorldTransitionDisplayData CreateTransitionData(World targetWorld) => new();

    /// <param name="currentPrestigeIndex">The level that the world leaves.</param>
    public static WorldTransitionDisplayData CreatePrestigeData(World targetWorld, int currentPrestigeIndex) => new();

    public void MarkTransitionFinished() { }
}
