using Varrow.Idle;

public sealed class GameplayWorldPrestigeRequest(World targetWorld, int prestigeIndex) : GameplayTransitionRequest
{
    public World TargetWorld => targetWorld;

    /// <summary>The level to reach.</summary>
    public int PrestigeIndex => prestigeIndex;

    internal override string Description => "prestiging world";
}
