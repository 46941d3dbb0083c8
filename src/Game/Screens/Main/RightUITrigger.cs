using Engine;
using KZRA.Core.CallbackLists;

/// <summary>Something at the right edge of the screen that slides in when it is time, and out again.</summary>
public sealed class RightUITrigger : SceneComponent
{
    private const float SlideSeconds = 1, HurrySeconds = 0.1f, FadeSeconds = 0.5f;

    /// <summary>Lets the element fade while it slides.</summary>
    public bool fading;

    /// <summary>Raised when the element is told to come or to go.</summary>
    public DesignerEvent? OnShowEvent;

    /// <summary>Raised when it comes or goes, with whether it comes.</summary>
    public DesignerEvent<bool>? OnChangeEvent;

    /// <summary>Raised when it is out of sight.</summary>
    public DesignerEvent? OnHiddenEvent;

    /// <summary>Null until it first moves.</summary>
    private float? _shownLocalPosX;

    private bool _shown;

    public CallbackList OnShow { get; set; } = new();

    public CallbackList OnHide { get; set; } = new();

    public CallbackList OnChanged { get; set; } = new();

    public bool Show { get => _shown; set => SetShow(value, false); }

    /// <summary>The element is there, or on its way.</summary>
    public bool Displaying { get; private set; }

    public void SetShow(bool state, bool hideImmediate)
    {
        _shown = state;
        if (state) Display();
        else Hide(hideImmediate);
        OnShowEvent?.Invoke();
        OnChangeEvent?.Invoke(state);
        OnChanged.Invoke();
    }

    public void Display() => Move(true, SlideSeconds, FadeSeconds);

    public void Hide(bool immediate) => Move(false, immediate ? HurrySeconds : SlideSeconds, FadeSeconds);

    public void HideImmediate()
    {
        Move(false, 0, 0);
        Tweens.Finish(this);
    }

    /// <summary>The element waits outside, unless it has been called already.</summary>
    protected override void OnCreated()
    {
        if (_shownLocalPosX == null) HideImmediate();
    }

    private void Move(bool display, float seconds, float fadeSeconds)
    {
        UiRect rect = UiRect!;
        float shownAt = _shownLocalPosX ??= rect.AnchoredPosition.X;
        Tweens.Kill(this);
        rect.TweenAnchored(new(display ? shownAt : shownAt + rect.Size.X, rect.AnchoredPosition.Y), seconds).Id(this);
        if (fading) Fade(display, fadeSeconds);
        if (Displaying == display) return;
        Displaying = display;
        (display ? OnShow : OnHide)?.Invoke();
    }

    private void Fade(bool display, float seconds) =>
        Object.GetOrAdd<UiGroup>().TweenOpacity(display ? 1 : 0, seconds).Ease(Ease.Linear).Id(this)
            .OnCompleted(display ? null : () => OnHiddenEvent?.Invoke());
}
