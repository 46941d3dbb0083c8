using Engine;
using Varrow.Idle;

/// <summary>Gives chests to be opened at once, as orders and missions do.</summary>
public sealed class ChestBench : SceneComponent
{
    [Needed] public World world = null!;

    /// <summary>Lets the chests appear without a yard around them.</summary>
    public void Begin() => GameplayStatics.IsGameplayRootObjectsReady = true;

    /// <param name="kind">Such as <c>Golden</c>.</param>
    public void Open(string kind) => world.RewardManager.AddAndQueueOneChest(Enum.Parse<ChestType>(kind), null);

    /// <summary>For a video.</summary>
    public void OfferLogs() => world.RewardManager.RVLogs.Avail();

    public void Skip() => ChestOpenScreen.Current?.HandleEscape();

    protected override void OnDestroyed() => GameplayStatics.IsGameplayRootObjectsReady = false;
}
