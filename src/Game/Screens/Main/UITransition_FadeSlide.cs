using Engine;
using OstrelExtra;

/// <summary>Slides a part of the screen between its place and one outside, and fades it on the way.</summary>
public sealed class UITransition_FadeSlide : SceneComponent
{
    /// <summary>0 is hidden, 1 shown.</summary>
    public float startValue = 1;

    /// <summary>Seconds for the whole way.</summary>
    public float duration = 0.25f;

    /// <summary>How far from its own place it hides.</summary>
    public Vector2 hideOffset;

    private CanvasGroupModifier? _fade;
    private Vector2 _shownAt;

    /// <summary>From 0, hidden, to 1, shown.</summary>
    public float Value { get; private set; } = -1;

    public void Show() => AnimateTo(1);

    public void Hide() => AnimateTo(0);

    public void ToggleAnimated(bool on) => AnimateTo(on ? 1 : 0);

    public void ShowInstant() => ToggleInstant(true);

    public void HideInstant() => ToggleInstant(false);

    public void ToggleInstant(bool on)
    {
        StopAnim();
        SetValue(on ? 1 : 0);
    }

    public void StopAnim() => Tweens.Kill(this);

    public void AnimateTo(float target)
    {
        StopAnim();
        Begin();
        if (target == Value) return;
        Tween.Number(Value, target, duration * MathF.Abs(target - Value), SetValue).Ease(Ease.Linear).Id(this).Link(Object);
    }

    public void SetValue(float f)
    {
        if (f == Value) return;
        if (Value < 0) (_fade, _shownAt) = (Get<CanvasGroupModifier>(), UiRect!.AnchoredPosition);
        Value = f;
        _fade?.SetValue(f);
        UiRect!.AnchoredPosition = _shownAt + hideOffset * (1 - Math.Clamp(f, 0, 1));
    }

    protected override void OnCreated() => Begin();

    /// <summary>Others can move it before it has been seen.</summary>
    private void Begin()
    {
        if (Value < 0) SetValue(startValue);
    }
}
