using System.Collections;
using Engine;

namespace OstrelExtra.MonoAnim;

/// <summary>Waits, tells of a start, waits again and tells of an end, whenever it is enabled.</summary>
public sealed class QuickTimer : SceneComponent
{
    /// <summary>Rests for ever after its first end.</summary>
    public bool playOnce;

    // Each time the amount is drawn anew from its range.

    public WaitType delayType = WaitType.Seconds;
    public RangeFloat delay;
    public WaitType timerType = WaitType.Seconds;
    public RangeFloat time = new(1, 1);
    public DesignerEvent onStart = new();
    public DesignerEvent onComplete = new();

    /// <summary>How fast its seconds pass.</summary>
    public float timeScale = 1;

    private bool _blocked;

    protected override void OnEnabled()
    {
        if (!_blocked) StartRoutine(Steps());
    }

    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Steps()
    {
        yield return For(delayType, delay.Rnd);
        onStart.Invoke();
        yield return For(timerType, time.Rnd);
        _blocked |= playOnce;
        onComplete.Invoke();
    }

    private Wait For(WaitType type, float amount) => type switch
    {
        WaitType.EndOfFrame => Wait.FrameEnd,
        WaitType.FixedUpdate => Wait.NextFixedStep,
        WaitType.NextFrame => Wait.Frames(1),
        WaitType.NextFrames => Wait.Frames((int)MathF.Ceiling(amount)),
        WaitType.SecondsRealtime => new WaitForSecondsRealtimeScaled(amount, () => timeScale),
        _ => new WaitForSecondsScaled(amount, () => timeScale),
    };
}

public enum WaitType
{
    EndOfFrame = 0,
    FixedUpdate = 1,
    NextFrame = 2,
    /// <summary>Waits as many frames as it says.</summary>
    NextFrames = 3,
    Seconds = 4,
    SecondsRealtime = 5,
}
