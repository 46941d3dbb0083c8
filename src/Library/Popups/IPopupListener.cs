namespace Varrow;

/// <summary>Hears what happens to a popup.</summary>
public interface IPopupListener
{
    void OnBeginShow(Popup popup, object? data, bool animated);
    void OnShown(Popup popup);
    void OnBeginDismiss(Popup popup, bool animated, float duration);
    void OnDismissed(Popup popup);
    void OnPaused(Popup popup);
    void OnResumed(Popup popup);

    /// <summary>Back in front without having been hidden.</summary>
    void OnResumedActive(Popup popup);
}
