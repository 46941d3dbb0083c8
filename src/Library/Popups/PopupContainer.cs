using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>The popups that lie on one another. Behind them the game is dimmed and can't be touched.</summary>
public sealed class PopupContainer : SceneComponent, IPopupListener
{
    private const float DimmedAlpha = 160 / 255f;

    private readonly List<Popup> _popups = [];

    /// <summary>The scrolls of the popup on its way in: they hold still until it is there.</summary>
    private readonly List<UiScroll> _tempAffectingScrollRects = [];

    private SuperImage? _image;
    private UiGroup? _canvasGroup;

    public CallbackList<PopupContainer> OnPopupsChanged { get; set; } = new();

    /// <summary>Hears what happens to the popups of a container.</summary>
    public interface IListener
    {
        void OnBeginShow(PopupContainer container, Popup popup);
        void OnShown(PopupContainer container, Popup popup);
        void OnPaused(PopupContainer container, Popup popup);
        void OnResumed(PopupContainer container, Popup popup);
        void OnResumedActive(PopupContainer container, Popup popup);
        void OnBeginDismiss(PopupContainer container, Popup popup);
        void OnDismissed(PopupContainer container, Popup popup);
    }

    public IListener? Listener { get; set; }

    /// <summary>The popups from the lowest to the one on top.</summary>
    public IReadOnlyList<Popup> Popups => _popups;

    /// <summary>The one on top, or null.</summary>
    public Popup? Current => _popups.Count > 0 ? _popups[^1] : null;

    public int PopupCount => _popups.Count;

    public Color normalColor { get => Image.Color; set => Image.Color = value; }

    private SuperImage Image => _image.OrNull() ?? (_image = Object.GetOrAdd<SuperImage>());

    private UiGroup? CanvasGroup => _canvasGroup.OrNull() ?? (_canvasGroup = Get<UiGroup>());

    /// <param name="dismissCurrent">Closes the popup on top, if that can be closed.</param>
    /// <param name="pauseCurrent">Hides the popup on top until this one is closed.</param>
    public void Show(Popup popup, bool animated, object? data, bool dismissCurrent, bool pauseCurrent)
    {
        if (!MayShow(popup))
        {
            if (popup.IsInstance) popup.Object.Destroy();
            return;
        }
        Tweens.Kill(this);
        CanvasGroup?.Opacity = 1;
        if (Current is { } current)
        {
            if (dismissCurrent && current.Dismissable) Drop(current, animated: true);
            else if (pauseCurrent) current.Pause(true);
        }
        // One that was still on its way in has let go of all scrolls just now.
        HoldScrolls(popup);
        _popups.Add(popup);
        Image.Enabled = true;
        EnableOpacity(popup.DimsGame);
        popup.Transform.SetAsLastSibling();
        popup.Listener = this;
        popup.Show(data, animated);
        OnPopupsChanged.Invoke(this);
    }

    /// <summary>Closes the popup on top, if that can be closed.</summary>
    public void Pop()
    {
        if (Current is { Dismissable: true } current) current.Dismiss(true);
    }

    /// <summary>Closes all that lies on a popup.</summary>
    public void ReturnTo(Popup popup)
    {
        // The one on top goes last, so that no other comes back in between.
        foreach (Popup above in _popups[(_popups.IndexOf(popup) + 1)..]) above.Dismiss(false);
    }

    /// <summary>Closes all popups. Those that stay in sight from world to world are only forgotten.</summary>
    public void DismissAllPopups()
    {
        if (_popups.Count == 0) return;
        while (Current is { } current)
        {
            if (current.WorldSwitchingPersistent)
            {
                _popups.Remove(current);
                continue;
            }
            Listener?.OnBeginDismiss(this, current);
            Drop(current, animated: false);
            Listener?.OnDismissed(this, current);
        }
        ReleaseScrolls();
        Image.Enabled = false;
        OnPopupsChanged.Invoke(this);
    }

    /// <summary>Whether the game behind the popups is dimmed.</summary>
    public void EnableOpacity(bool enable) => Image.Color = Image.Color.WithAlpha(enable ? DimmedAlpha : 0);

    protected override void OnCreated() => Image.Enabled = _popups.Count > 0;

    void IPopupListener.OnBeginShow(Popup popup, object? data, bool animated) => Listener?.OnBeginShow(this, popup);

    void IPopupListener.OnShown(Popup popup)
    {
        Listener?.OnShown(this, popup);
        ReleaseScrolls();
    }

    void IPopupListener.OnPaused(Popup popup) => Listener?.OnPaused(this, popup);

    void IPopupListener.OnResumed(Popup popup) => Listener?.OnResumed(this, popup);

    void IPopupListener.OnResumedActive(Popup popup) => Listener?.OnResumedActive(this, popup);

    void IPopupListener.OnBeginDismiss(Popup popup, bool animated, float duration)
    {
        Listener?.OnBeginDismiss(this, popup);
        if (animated && _popups.Count == 1) CanvasGroup?.TweenOpacity(0, duration).RealTime().Id(this);
    }

    void IPopupListener.OnDismissed(Popup popup)
    {
        popup.Listener = null;
        ReleaseScrolls();
        bool wasOnTop = popup == Current;
        if (_popups.Remove(popup)) OnPopupsChanged.Invoke(this);
        if (wasOnTop && Current is { } next)
        {
            EnableOpacity(next.DimsGame);
            next.Resume(true);
        }
        Image.Enabled = _popups.Count > 0;
        Listener?.OnDismissed(this, popup);
    }

    private bool MayShow(Popup popup)
    {
        string? obstacle = _popups.Contains(popup) ? "Frame already shown"
            : Current is { IsTopFrame: true } ? "Cannot push on top popup"
                : null;
        if (obstacle != null) Logger.Error<PopupContainer>(obstacle);
        return obstacle == null;
    }

    /// <summary>Closes a popup without hearing of it any more.</summary>
    private void Drop(Popup popup, bool animated)
    {
        _popups.Remove(popup);
        popup.Listener = null;
        popup.Dismiss(animated);
    }

    private void HoldScrolls(Popup popup)
    {
        int first = _tempAffectingScrollRects.Count;
        popup.Object.GetAllInChildren(_tempAffectingScrollRects, includeInactive: true);
        for (int i = _tempAffectingScrollRects.Count - 1; i >= first; i--)
        {
            UiScroll scroll = _tempAffectingScrollRects[i];
            if (!scroll.Enabled)
            {
                _tempAffectingScrollRects.RemoveAt(i);
                continue;
            }
            scroll.Enabled = false;
            scroll.Position = new(scroll.Position.X, 1);
        }
    }

    private void ReleaseScrolls()
    {
        foreach (UiScroll scroll in _tempAffectingScrollRects)
            if (scroll.Exists()) scroll.Enabled = true;
        _tempAffectingScrollRects.Clear();
    }
}
