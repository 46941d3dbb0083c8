using Varrow;

/// <summary>The popups that come before the game.</summary>
public sealed class LauncherPopupController : AbstractPopupController
{
    public static LauncherPopupController? Instance => PopupControllerStatics.FindControllerInstance<LauncherPopupController>();
}
