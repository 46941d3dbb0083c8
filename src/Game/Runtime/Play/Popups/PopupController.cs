namespace Varrow;

/// <summary>The popups of the game scene.</summary>
public sealed class PopupController : AbstractPopupController
{
    /// <summary>Null if no scene has one.</summary>
    public static PopupController? Instance => PopupControllerStatics.FindControllerInstance<PopupController>();

    public void ShowQuitGamePopup() => Show<QuitGamePopup>();
}
