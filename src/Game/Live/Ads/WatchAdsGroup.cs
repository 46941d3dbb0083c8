using System.Collections;
using Engine;
using KZRA.Core;
using OstrelExtra.MonoAnim;

namespace OstrelExtra;

/// <summary>
/// The buttons of an offer to watch a video: one that accepts, one that declines and comes a little later, and a countdown if the
/// offer ends by itself. It tells what the player chose; the popup does the rest.
/// </summary>
public sealed class WatchAdsGroup : SceneComponent
{
    public enum Event { PressAds, PressNoThanks, TimerOver }

    /// <summary>Stands on an object above and wants to hear of it.</summary>
    public interface IReceiver
    {
        void OnWatchAdsGroupEvent(WatchAdsGroup group, Event evt);
    }

    private const float ShowSeconds = 0.45f, DeclineHideSeconds = 0.25f;

    /// <summary>Leaves out the button that declines.</summary>
    public bool disableNoThanks;

    public bool hasWatchTimer;

    /// <summary>May have a <see cref="Pulser"/>.</summary>
    public SceneObject? watchAdsBtn;

    public SceneObject? noThanksBtn;

    /// <summary>Seconds until one can decline.</summary>
    public float noThanksDelay = 2;

    /// <summary>Seconds until the offer ends.</summary>
    public float watchTimer = 5;

    /// <summary>Visible if there is a countdown.</summary>
    public SceneObject? watchTimerGroup;

    /// <summary>Empties while the time runs.</summary>
    public UiImage? watchTimerProgressImg;

    /// <summary>Takes the seconds that are left.</summary>
    public TextSetter? watchTimerProgressCounter;

    /// <summary>Tells the nearest <see cref="IReceiver"/> too.</summary>
    public bool autoSend;

    public DesignerEvent<Event> passEvent = new();

    private Routine? _timerRoutine;
    private bool _interactable;

    public bool timerPaused { get; private set; }

    /// <summary>Comes or goes just now: the time stands still and nothing can be pressed.</summary>
    public bool animating { get; private set; }

    public void OnWatchAdsPressed() => Invoke(Event.PressAds);

    public void OnNoThanksPressed()
    {
        ClearTimer();
        Invoke(Event.PressNoThanks);
    }

    public void OnTimerOver()
    {
        StopRoutines();
        Invoke(Event.TimerOver);
    }

    public void Invoke(Event evt)
    {
        if (!_interactable) return;
        if (autoSend) GetInParents<IReceiver>()?.OnWatchAdsGroupEvent(this, evt);
        passEvent.Invoke(evt);
    }

    public void StartTimer()
    {
        timerPaused = false;
        ClearTimer();
        _timerRoutine = StartRoutine(Countdown());
    }

    public void PauseTimer() => timerPaused = true;

    public void ResumeTimer() => timerPaused = false;

    public void ClearTimer() => StopRoutine(_timerRoutine);

    public Tween AnimateShow(Action? onComplete = null)
    {
        // One that is still on its way out has to be gone before it can come anew.
        Tweens.Finish(this);
        animating = true;
        Object.Active = true;
        _interactable = false;
        watchAdsBtn!.Get<Pulser>()?.TurnOff();
        return watchAdsBtn.Transform.TweenScale(1, ShowSeconds).From(Vector3.Zero).Ease(Ease.OutBack).Id(this).OnCompleted(() =>
        {
            _interactable = true;
            animating = false;
            watchAdsBtn.Get<Pulser>()?.TurnOn();
            onComplete?.Invoke();
        });
    }

    public Tween AnimateHide(Action? onComplete = null)
    {
        Tweens.Finish(this);
        animating = true;
        _interactable = false;
        StopRoutines();
        watchAdsBtn!.Get<Pulser>()?.TurnOff();
        noThanksBtn!.Transform.TweenScale(0, DeclineHideSeconds).Ease(Ease.InBack).Id(this);
        return watchAdsBtn.Transform.TweenScale(0, ShowSeconds).Ease(Ease.InBack).Id(this).OnCompleted(() =>
        {
            animating = false;
            Object.Active = false;
            watchAdsBtn.Transform.LocalScale = Vector3.One;
            watchAdsBtn.Get<Pulser>()?.TurnOn();
            onComplete?.Invoke();
        });
    }

    protected override void OnEnabled()
    {
        _interactable = true;
        watchTimerGroup.OrNull()?.Active = hasWatchTimer;
        watchTimerProgressImg.OrNull()?.FillAmount = 1;
        watchAdsBtn!.Transform.LocalScale = noThanksBtn!.Transform.LocalScale = Vector3.One;
        noThanksBtn.Active = false;
        if (!disableNoThanks) this.KZRAWait(noThanksDelay, onComplete: () => noThanksBtn.Active = true);
        if (hasWatchTimer) StartTimer();
    }

    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Countdown()
    {
        float time = 0;
        ShowTimer(time);
        while (time < watchTimer)
        {
            yield return null;
            if (timerPaused || animating) continue;
            time = MathF.Min(time + FrameTime.Step, watchTimer);
            ShowTimer(time);
        }
        OnTimerOver();
    }

    private void ShowTimer(float time)
    {
        watchTimerProgressImg.OrNull()?.FillAmount = watchTimer > 0 ? 1 - time / watchTimer : 0;
        watchTimerProgressCounter.OrNull()?.Set(MathF.Max(watchTimer - time, 0));
    }
}
