using KZRA.Core.CallbackLists;

namespace OstrelExtra.Composition;

/// <summary>Is true for a while after something has happened. Those who derive from it know what.</summary>
public class TriggerCSO : BoolCSO, IUpdatee
{
    /// <summary>Seconds until it turns true.</summary>
    public double triggerDelay;

    /// <summary>Seconds for which it stays true. With 0 it is true only for those who hear of it.</summary>
    public double keepTrueDuration;

    [Reset] private readonly List<Pulse> _pulses = [];
    [Reset] private bool _triggerValue;
    private bool _isUpdating, _isCalculating, _needSameFrameRecalculate;

    /// <summary>Raised when the value turns true, before the news of the value.</summary>
    public CallbackList<TriggerCSO> OnTriggered { get; set; } = new();

    public override bool Value => _triggerValue;

    private static double CurrentTime => ComposableCommons.CurrentTime;

    public void BeginTrigger()
    {
        _pulses.Add(new(CurrentTime + triggerDelay));
        Advance();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => Advance();

    protected virtual void DoOnTriggered() { }

    protected override void DoPause()
    {
        base.DoPause();
        SetUpdating(false);
    }

    private void Advance()
    {
        Calculate();
        SetUpdating(_pulses.Count > 0);
    }

    private void SetUpdating(bool isUpdating)
    {
        if (isUpdating == _isUpdating) return;
        _isUpdating = isUpdating;
        if (isUpdating) Updater.Register(this);
        else Updater.Unregister(this);
    }

    /// <summary>Listeners can begin another pulse: the loop then reckons once more.</summary>
    private void Calculate()
    {
        _needSameFrameRecalculate = true;
        if (_isCalculating) return;
        _isCalculating = true;
        try
        {
            while (_needSameFrameRecalculate)
            {
                _needSameFrameRecalculate = false;
                SetTriggerValue(AdvancePulses());
            }
        }
        finally
        {
            _isCalculating = false;
        }
    }

    /// <summary>Forgets pulses that are over.</summary>
    /// <returns>Whether there is one now.</returns>
    private bool AdvancePulses()
    {
        double now = CurrentTime;
        bool hasPulse = false;
        for (int i = _pulses.Count - 1; i >= 0; i--)
        {
            Pulse pulse = _pulses[i];
            if (now < pulse.Start) continue;
            bool isOver = keepTrueDuration <= 0 || now > pulse.Start + keepTrueDuration;
            if (isOver && pulse.HasShown)
            {
                _pulses.RemoveAt(i);
                continue;
            }
            // A pulse that began and ended between two frames is seen once, too.
            hasPulse = pulse.HasShown = true;
            _needSameFrameRecalculate |= isOver;
        }
        return hasPulse;
    }

    private void SetTriggerValue(bool value)
    {
        if (value == _triggerValue) return;
        _triggerValue = value;
        if (value)
        {
            DoOnTriggered();
            OnTriggered.Invoke(this);
        }
        InvokeValueChanged();
    }

    private sealed class Pulse(double start)
    {
        public double Start => start;

        public bool HasShown { get; set; }
    }
}
