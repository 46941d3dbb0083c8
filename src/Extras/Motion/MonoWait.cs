/*
 * Counts Duration down in the updates it gets from Updater, then stops and reports its completion.
 * If it is still waiting when it is enabled again, it registers anew and counts on from _timeLeft.
 */
namespace OstrelExtra.MonoAnim;

/// <summary>Moves nothing: it only tells when its time is over.</summary>
public sealed class MonoWait : AMonoAnim, IUpdatee
{
    private bool _isWaiting, _isPaused;
    private float _timeLeft;

    public override void Pause() => _isPaused = true;

    public override void Resume() => _isPaused = false;

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (_isPaused) return;
        _timeLeft -= dt;
        if (_timeLeft > 0) return;
        // Stops before it reports, so a new run begun by a listener is not unregistered here.
        DoStop();
        InvokeOnComplete();
    }

    protected override void DoRun()
    {
        (_isWaiting, _timeLeft) = (true, Duration);
        // While it is off the wait is only noted, and OnEnabled registers it.
        if (IsOn) Updater.Register(this);
    }

    protected override void DoRevert() => DoStop();

    protected override void DoStop()
    {
        _isWaiting = false;
        Updater.Unregister(this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_isWaiting) Updater.Register(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Updater.Unregister(this);
    }
}
