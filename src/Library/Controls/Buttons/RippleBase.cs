using System.Collections;
using Engine;

/// <summary>A button that grows while it is pressed, and can do something again and again while it is held.</summary>
public abstract class RippleBase : UiButton
{
    private const float ZoomInTime = 0.1f, ZoomOutTime = 0.1f, DelayToPunchTime = 0.3f, SmallestFactor = 0.001f;

    /// <summary>Below this many seconds between them, a slow frame does several at once.</summary>
    private const float ShortInterval = 0.1f;

    public bool invokeRepeatedly;

    /// <summary>Seconds from one time to the next while it is held.</summary>
    public float pointerHoldInterval;

    /// <summary>Takes only the first click, until it is switched on again.</summary>
    public bool invokeOnce;

    /// <summary>Letting go counts as a click, also after it has repeated.</summary>
    public bool clickAfterHold = true;

    /// <summary>The scale of the button while it is pressed.</summary>
    public float activeScale = 1.1f;

    /// <summary>Grows and shrinks on whatever the speed of the game.</summary>
    public bool realtime = true;

    private bool _invoked, _hasRepeated;
    private Routine? _holdRoutine;

    /// <summary>By how much it is larger just now than it would be.</summary>
    public float ScaleFactor { get; private set; } = 1;

    public bool IsHolding { get; private set; }

    /// <summary>How much faster than its own interval it repeats.</summary>
    public float HoldSpeedMult { get; set; } = 1;

    public void ResetInvokeState() => _invoked = false;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!CanInteract) return;
        (IsHolding, _hasRepeated) = (true, false);
        ScaleTo(activeScale, ZoomInTime);
        _holdRoutine?.Stop();
        _holdRoutine = StartRoutine(Hold());
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        if (!IsHolding) return;
        EndHold();
        // However short the press was, it shows.
        if (Tweens.Find(this) is { } growing) growing.OnCompleted(Shrink);
        else Shrink();
    }

    public override void OnClick(PointerEvent e)
    {
        if (!CanInteract || (invokeOnce && _invoked) || (_hasRepeated && !clickAfterHold)) return;
        _invoked = true;
        base.OnClick(e);
        OnClicked();
    }

    protected virtual void OnClicked() { }

    protected virtual void OnPointerHold() { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ResetInvokeState();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Reset();
    }

    protected override void OnPaused() => Reset();

    private void Reset()
    {
        Tweens.Kill(this);
        Apply(1);
        EndHold();
    }

    private void EndHold()
    {
        IsHolding = false;
        _holdRoutine?.Stop();
    }

    private void Shrink() => ScaleTo(1, ZoomOutTime);

    private void ScaleTo(float factor, float seconds)
    {
        Tweens.Kill(this);
        Tween.Number(ScaleFactor, factor, seconds, Apply).Ease(Ease.Linear).RealTime(realtime).Id(this).Link(Object);
    }

    /// <summary>Others may change the scale meanwhile, so it grows and shrinks by a factor. From nothing, none would lead back.</summary>
    private void Apply(float factor)
    {
        factor = Math.Max(factor, SmallestFactor);
        if (factor == ScaleFactor) return;
        Transform.LocalScale *= factor / ScaleFactor;
        ScaleFactor = factor;
    }

    private IEnumerator Hold()
    {
        yield return Wait.Seconds(DelayToPunchTime);
        while (invokeRepeatedly)
        {
            float interval = pointerHoldInterval / HoldSpeedMult, frame = FrameTime.RealStep;
            yield return Wait.Seconds(interval);
            bool isTooShort = interval > 0 && interval < Math.Min(frame, ShortInterval);
            for (int times = isTooShort ? (int)(FrameTime.RealStep / interval) : 1; times > 0; times--)
            {
                if (!CanInteract) yield break;
                _hasRepeated = true;
                OnPointerHold();
            }
        }
    }
}
