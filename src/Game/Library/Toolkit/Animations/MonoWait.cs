/*
 * Counts Duration down in DoUpdate, which needs the registration with Updater made on enabling and
 * ended on disabling. Stopping and reverting both clear the wait without telling of completion.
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
        if (!_isWaiting || _isPaused) return;
        _timeLeft -= dt;
        // A Duration of 0 therefore completes at the first update that is not paused, not within
        // DoRun.
        if (_timeLeft > 0) return;
        // Cleared before completion is told, so that a run started in response keeps its own
        // _isWaiting.
        _isWaiting = false;
        InvokeOnComplete();
    }

    protected override void DoRun() => (_isWaiting, _timeLeft) = (true, Duration);

    protected override void DoRevert() => DoStop();

    protected override void DoStop() => (_isWaiting, _timeLeft) = (false, 0);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Updater.Register(this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Updater.Unregister(this);
    }
}
