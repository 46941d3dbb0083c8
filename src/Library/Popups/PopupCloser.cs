using Engine;

namespace Varrow;

/// <summary>Lets buttons close the popup that they are in.</summary>
public sealed class PopupCloser : SceneComponent
{
    private bool _closed;

    private Popup? Popup => GetInParents<Popup>(includeInactive: true);

    /// <summary>Asks the popup to close, which decides what that means.</summary>
    public void CloseFromButton() => Popup?.OnCloseButtonClicked();

    /// <summary>Asks the popup to close once, however often the player presses.</summary>
    public void CloseOnceFromButton()
    {
        if (_closed) return;
        _closed = true;
        CloseFromButton();
    }

    public void CloseImmediateFromButton() => Popup?.Dismiss(true);

    public void CloseAll() => GetInParents<AbstractPopupController>(includeInactive: true)?.Container.DismissAllPopups();

    protected override void OnEnabled() => _closed = false;
}
