using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Happens once, some time after it was asked to run.</summary>
public class DelayActionCSO : ATimedActionCSO
{
    public TimeSpanPicker delay = new();

    /// <summary>Stays true when the time has come, until it is stopped.</summary>
    [field: Saved("IsRunning")] public bool IsRunning { get; private set; }

    /// <summary>The delay has run out.</summary>
    [field: Saved("Triggered")] public bool Triggered { get; private set; }

    public virtual double DelaySecs => delay.Seconds;

    public void Run() => RunWithDuration(DelaySecs);

    public void RunWithDuration(double delaySecs) => (NextActionTime, IsRunning, Triggered) = (CurrentTime + delaySecs, true, false);

    public void Stop() => (NextActionTime, IsRunning, Triggered) = (0, false, false);

    protected override void CheckTime()
    {
        if (!IsRunning || Triggered || CurrentTime < NextActionTime) return;
        // First: the action may start it anew.
        Triggered = true;
        TriggerAction();
    }

    protected override void DoSave(PersistentData data) => data.SetOrOmit(nameof(NextActionTime), NextActionTime, 0);

    protected override void DoLoad(PersistentData data) => NextActionTime = data.GetMoment(nameof(NextActionTime));
}
