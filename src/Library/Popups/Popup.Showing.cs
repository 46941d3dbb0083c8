using System.Collections;
using Engine;

namespace Varrow;

// How a popup comes and goes. Its own method hears of every step first, then its listener.
public abstract partial class Popup
{
    private const float FirstScale = 0.25f;

    /// <summary>The part of its way in after which it looks complete, and only swings.</summary>
    private const float GrowingPart = 0.4f;

    /// <summary>Still to be seen, but no longer to be used.</summary>
    private const float GoingRatio = 0.99f;

    private bool _isShowing, _dismissRequested;

    /// <summary>Brings it in, for the first time or back from a pause.</summary>
    private Routine? _showRoutine;

    /// <summary>Hides it, for good or for a pause.</summary>
    private Routine? _hideRoutine;

    /// <summary>Only the container calls it, as it does the next two.</summary>
    internal void Show(object? data, bool animated)
    {
        FinishDismissal();
        EndListening();
        (_isShowing, _dismissRequested, IsPaused, PopupData) = (true, false, false, data);
        Transform.LocalScale = Vector3.One;
        Object.Active = true;
        OnBeginShow(data, animated);
        Listener?.OnBeginShow(this, data, animated);
        // It may have found nothing to show.
        if (!_isShowing) return;
        Surroundings.Instance.OnPopupBeginShow(this, animated);
        if (animated) Grow(0);
        _showRoutine = StartRoutine(ShowInNextFrame(animated));
    }

    /// <summary>Does what takes long when it opens for the first time, unseen and unheard.</summary>
    internal void Rehearse()
    {
        try
        {
            Object.Active = true;
            OnBeginShow(Example, animated: false);
        }
        finally
        {
            EndListening();
            Object.Active = false;
            OnDismissed();
        }
    }

    internal void Pause(bool animated)
    {
        FinishShowing();
        // On its way out it goes by itself.
        if (!_isShowing) return;
        IsPaused = true;
        Hide(animated, 0, AfterPause);
    }

    internal void Resume(bool animated)
    {
        if (!_isShowing) return;
        if (Object.Active)
        {
            _hideRoutine?.Stop();
            IsPaused = false;
            VisibleRatio = 1;
            OnResumedActive();
            Listener?.OnResumedActive(this);
            DismissIfRequested();
            return;
        }
        Object.Active = true;
        if (animated)
        {
            _showRoutine = StartRoutine(AnimateResume(duration, AfterResume));
            return;
        }
        VisibleRatio = 1;
        AfterResume();
    }

    /// <param name="duration">Seconds until it is gone, if animated.</param>
    public void Dismiss(bool animated, float duration = 0.2f)
    {
        _dismissRequested = false;
        FinishShowing();
        if (!_isShowing)
        {
            if (!animated) FinishDismissal();
            return;
        }
        Hide(animated, duration, AfterDismissal);
        // Whoever was told may have shown it again.
        if (_showRoutine != null) return;
        OnBeginDismiss(animated, duration);
        Listener?.OnBeginDismiss(this, animated, duration);
        Surroundings.Instance.OnPopupBeginDismiss(this);
        PopupData = null;
        _isShowing = false;
    }

    /// <param name="listener">To be called when it is fully there.</param>
    protected virtual IEnumerator AnimateShow(float duration, Action listener)
    {
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, duration * GrowingPart);
        Tweens.Finish(this);
        Grow(0);
        Tween.Number(0, 1, duration, Grow).Ease(ease).Id(this).Link(Object).OnCompleted(listener);
        yield return null;
    }

    /// <inheritdoc cref="AnimateShow"/>
    protected virtual IEnumerator AnimateResume(float duration, Action listener)
    {
        Grow(1);
        yield return null;
        listener();
    }

    /// <summary>Runs for pauses too, with no time.</summary>
    /// <param name="listener">To be called when it is out of sight.</param>
    protected virtual IEnumerator AnimateDismiss(float duration, Action listener)
    {
        BlockUIStatics.RegisterTemporaryInvisibleBlocker(this, duration);
        VisibleRatio = GoingRatio;
        yield return Wait.Seconds(duration);
        VisibleRatio = 0;
        listener();
        // Unless it has been shown again by someone who was told.
        if (IsPaused || !_isShowing) Object.Active = false;
    }

    private IEnumerator ShowInNextFrame(bool animated)
    {
        yield return null;
        if (animated)
        {
            yield return AnimateShow(duration, AfterShow);
            yield break;
        }
        VisibleRatio = 1;
        AfterShow();
    }

    /// <param name="ratio">The scale does not swing along.</param>
    private void Grow(float ratio)
    {
        VisibleRatio = ratio;
        Transform.LocalScale = Vector3.One * (FirstScale + (1 - FirstScale) * Math.Clamp(ratio, 0, 1));
    }

    private void Hide(bool animated, float duration, Action hidden)
    {
        _hideRoutine?.Stop();
        _hideRoutine = null;
        // What lies hidden already has nothing to animate.
        if (animated && Object.ActiveInScene)
        {
            _hideRoutine = StartRoutine(AnimateDismiss(duration, hidden));
            return;
        }
        VisibleRatio = 0;
        Object.Active = false;
        hidden();
    }

    /// <summary>Goes to the end of what brings it in; a return from a pause is given up.</summary>
    private void FinishShowing()
    {
        if (_showRoutine == null) return;
        _showRoutine.Stop();
        Tweens.Finish(this);
        _showRoutine = null;
    }

    private void FinishDismissal()
    {
        if (!_isShowing && _hideRoutine != null) Hide(false, 0, AfterDismissal);
    }

    private void AfterShow()
    {
        _showRoutine = null;
        OnShown();
        Listener?.OnShown(this);
        DismissIfRequested();
    }

    private void AfterPause()
    {
        OnPaused();
        Listener?.OnPaused(this);
    }

    private void AfterResume()
    {
        _showRoutine = null;
        IsPaused = false;
        OnResumed();
        Listener?.OnResumed(this);
        DismissIfRequested();
    }

    private void AfterDismissal()
    {
        _hideRoutine = null;
        EndListening();
        OnDismissed();
        Listener?.OnDismissed(this);
        Surroundings.Instance.OnPopupDismissed(this);
        if (IsInstance) Object.Destroy();
    }

    private void DismissIfRequested()
    {
        if (_dismissRequested) Dismiss(true);
    }
}
