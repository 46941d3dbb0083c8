/*
 * Drives a popup through opening, closing, pausing and resuming by animating two numbers between 0
 * and 1. The main one belongs to opening and closing and the sub one to pausing and resuming, and
 * listeners also hear the lower of the two. Each transition sets its flags, tells the popup that
 * it begins, runs the animation, then tells the popup that it is done and calls the caller's
 * callback. The two animations have separate ids, so one can be stopped without the other. A popup
 * comes in through Hold, and must be open before it can be paused or resumed.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>
/// Brings one popup in and out of sight. It only counts how visible the popup is: its events make a size or an opacity of that.
/// </summary>
public sealed class PopupHolder : SceneComponent
{
    private const float Seconds = 0.15f;

    private static readonly Color LogColor = new(1, 0, 1);

    public ConfigEvents events = new();

    private APopup? _popup;

    /// <summary>
    /// Looked up and cached on first need, inactive objects included, unless Hold has already set
    /// it.
    /// </summary>
    public APopup? Popup { get => this.AutoGetAndCache(ref _popup, includeInactive: true); set => _popup = value; }

    /// <summary>Follows opening and closing, from 0 to 1.</summary>
    public float MainVisibility { get; private set; }

    /// <summary>Follows pauses, from 0 to 1.</summary>
    public float SubVisibility { get; private set; } = 1;

    /// <summary>
    /// The lower value wins, so a popup that is fully open (main 1) but partly paused (sub 0.3)
    /// counts as 0.3 visible.
    /// </summary>
    public float ActualVisiblity => MathF.Min(MainVisibility, SubVisibility);

    public bool IsOpened { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Tells nobody how visible it is.</summary>
    public bool SkipVisibilityEvents { get; set; }

    /// <summary>Takes a new popup in.</summary>
    public void Hold(APopup popup)
    {
        // The name also starts each line that Complain logs, which tells holders of the same
        // template apart by index.
        Name = $"Holder_{popup.Name}_{popup.InstanceInfo.index}";
        Popup = popup;
        popup.Transform.SetParent(Transform, keepWorldPlace: false);
        popup.Holder = this;
    }

    /// <summary>Closed and out of sight.</summary>
    public void InitPosition()
    {
        Transform.LocalScale = new(0, 0, 1);
        SetVisibilities(0, 1);
        IsOpened = IsPaused = false;
    }

    public void BringToForemost() => Transform.SetAsLastSibling();

    public void Open(PopupOpenData? data, PopupOpenParams prms, Action? onComplete = null)
    {
        if (IsPaused) Complain("Paused popup is being opened. This is unexpected...");
        // Must come before SubVisibility is put back to 1, or the next step of a running pause
        // would write over it.
        StopPause();
        (IsPaused, SubVisibility) = (false, 1);
        IsOpened = true;
        // Closing and pausing both end by switching the object off, so it has to be on again
        // before the popup is told that it opens.
        Object.Active = true;
        Popup?.OnOpening(data, prms);
        AnimateMain(true, prms.instantly, () =>
        {
            Popup?.OnOpened(data, prms);
            onComplete?.Invoke();
        });
    }

    public void Close(PopupCloseParams prms, Action? onComplete = null)
    {
        // Falls at once and not when the animation ends, so Pause and Resume are already refused
        // while the popup is still fading out.
        IsOpened = false;
        StopPause();
        Popup?.OnClosing(prms);
        AnimateMain(false, prms.instantly, () =>
        {
            // Switched off before OnClosed and the caller's callback, so both run when the object
            // is already inactive.
            Object.Active = false;
            Popup?.OnClosed(prms);
            onComplete?.Invoke();
        });
    }

    public void Pause(PopupPauseParams prms, Action? onComplete = null)
    {
        if (!IsOpened)
        {
            Complain("Pausing closed popup. Skipping...");
            return;
        }
        IsPaused = true;
        Popup?.OnPausing(prms);
        // Only the sub value moves. The popup still counts as opened with its main value
        // untouched, which is what lets Resume bring it back.
        AnimateSub(false, prms.instantly, () =>
        {
            Object.Active = false;
            Popup?.OnPaused(prms);
            onComplete?.Invoke();
        });
    }

    public void Resume(PopupResumeParams prms, Action? onComplete = null)
    {
        if (!IsOpened)
        {
            Complain("Resuming closed popup. Skipping...");
            return;
        }
        IsPaused = false;
        // Has to precede the animation, since a finished pause has left the object inactive.
        Object.Active = true;
        Popup?.OnResuming(prms);
        // Uses the same id as the pause, so resuming halfway, say at 0.4, stops the pause and
        // climbs from 0.4 to 1.
        AnimateSub(true, prms.instantly, () =>
        {
            Popup?.OnResumed(prms);
            onComplete?.Invoke();
        });
    }

    public void SetVisibilities(float main, float sub)
    {
        (MainVisibility, SubVisibility) = (main, sub);
        // Both values are stored before the first event, so no listener sees a new main value
        // beside an old sub value.
        InvokeVisibilityChanged(main: true, sub: true);
    }

    public void SetMainVisibility(float f)
    {
        MainVisibility = f;
        InvokeVisibilityChanged(main: true, sub: false);
    }

    public void SetSubVisibility(float f)
    {
        SubVisibility = f;
        InvokeVisibilityChanged(main: false, sub: true);
    }

    /// <summary>A pause or its end that is under way must not hide or show what has gone on to something else.</summary>
    private void StopPause() => Tweens.Kill(this, nameof(SubVisibility));

    private void InvokeVisibilityChanged(bool main, bool sub)
    {
        // The values are already stored by now. Only the events are held back, and they are not
        // sent later when the switch is turned off.
        if (SkipVisibilityEvents) return;
        if (main) events.onMainVisibilityChanged.Invoke(MainVisibility);
        if (sub) events.onSubVisibilityChanged.Invoke(SubVisibility);
        events.onVisibilityChanged.Invoke(ActualVisiblity);
        events.onHolderVisibilityChanged.Invoke(this, ActualVisiblity);
    }

    private void AnimateMain(bool showing, bool instant, Action onComplete) =>
        Animate(nameof(MainVisibility), MainVisibility, SetMainVisibility, showing, instant, onComplete);

    private void AnimateSub(bool showing, bool instant, Action onComplete) =>
        Animate(nameof(SubVisibility), SubVisibility, SetSubVisibility, showing, instant, onComplete);

    /// <summary>Animates a visibility from where it is just now.</summary>
    private void Animate(string id, float from, Action<float> set, bool on, bool instant, Action onComplete)
    {
        // Also done for an instant change, as an older animation would otherwise go on writing
        // over the final value.
        Tweens.Kill(this, id);
        float to = on ? 1 : 0;
        if (!instant)
        {
            // Takes the full time however short the way is, so going from 0.8 to 1 lasts as long
            // as from 0 to 1. The callback comes later here, while an instant change calls it
            // before this method returns.
            Tween.Number(from, to, Seconds, set).Ease(Ease.InQuad).Id(this, id).Link(Object).OnCompleted(onComplete);
            return;
        }
        set(to);
        onComplete();
    }

    private void Complain(string text) => SuperLog.LogError($"({Name}) {text}", this, "Popup", LogColor);

    public sealed class ConfigEvents
    {
        public DesignerEvent<float> onMainVisibilityChanged = new(), onSubVisibilityChanged = new(), onVisibilityChanged = new();
        public DesignerEvent<PopupHolder, float> onHolderVisibilityChanged = new();
    }
}
