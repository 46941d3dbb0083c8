using Varrow;

/// <summary>Lets bindings show that the game is busy, and lay something over it that catches fingers.</summary>
public sealed class BlockUI : ADataProvider
{
    private const float PauseSeconds = 0.25f;

    public bool IsBlocking => BlockUIStatics.IsBlocking;

    public bool IsHeld => BlockUIStatics.IsHeld;

    public bool IsInvisibleBlocking => BlockUIStatics.IsInvisibleBlocking;

    protected override void OnEnabled()
    {
        this.Listen(BlockUIStatics.OnChanged, TriggerChangedAll);
        this.Listen(LifecycleHelper.OnAppPaused, BlockInPause);
        this.Listen(LifecycleHelper.OnAppResumed, ReleaseAfterPause);
    }

    protected override void OnDisabled() => BlockUIStatics.UnregisterInvisibleBlocker(this);

    private void BlockInPause() => BlockUIStatics.RegisterInvisibleBlocker(this);

    /// <summary>The press that brought the player back is not meant for the game.</summary>
    private void ReleaseAfterPause()
    {
        BlockUIStatics.UnregisterInvisibleBlocker(this);
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, PauseSeconds);
    }
}
