namespace OstrelExtra.Composition;

/// <summary>The game is there and stays: no world and no account comes in place of it just now.</summary>
public sealed class IsUIReadyCSO : AGameStateCSO, IUpdatee
{
    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Refresh();

    protected override bool Calculate() => GameplayStatics.GameSceneActivated && GameplayStatics.StartupFinished
        && !GameplayStatics.IsSwitchingAccount && !GameplayStatics.IsSwitchingWorld;

    protected override void Follow()
    {
        Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
    }
}
