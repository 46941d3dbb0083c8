using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Does something several times, at equal distances: the first time at once, the last time at the end.</summary>
public sealed class ASTimedEvents : ActionSequencee
{
    public int number = 3;

    /// <summary>In seconds, from the first to the last.</summary>
    public float duration = 1;
    public DesignerEvent onEvent = new();

    private int _told;
    private float _time;

    protected override void DoBegin() => (_told, _time) = (0, 0);

    protected override void PostBegin() => TellDue();

    protected override void OnUpdate()
    {
        if (!IsRunning) return;
        _time += FrameTime.Step;
        TellDue();
    }

    private void TellDue()
    {
        while (IsRunning && _told < number && _time * (number - 1) >= duration * _told)
        {
            _told++;
            onEvent.Invoke();
        }
        if (_told >= number) Finish();
    }
}

/// <summary>Lasts until an event calls its <c>Finish</c>.</summary>
public sealed class ASWaitForSignal : ActionSequencee;
