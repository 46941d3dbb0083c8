namespace OstrelExtra.Composition;

/// <summary>An action that watches the clock from the game's begin on. The clock runs on while the game is closed.</summary>
public abstract class ATimedActionCSO : ActionCSO, IUpdatee
{
    protected static double CurrentTime => ComposableCommons.CurrentTime;

    /// <summary>In seconds.</summary>
    [field: Reset] public double NextActionTime { get; protected set; }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => CheckTime();

    protected abstract void CheckTime();

    protected override void DoResume()
    {
        base.DoResume();
        Updater.Register(this);
        EndWith(() => Updater.Unregister(this));
    }
}
