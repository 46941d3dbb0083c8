using Varrow;

/// <summary>The popups that come before the game.</summary>
public sealed class LauncherPopupController : AbstractPopupController
{
    public static LauncherPopupController? Instance => PopupControllerStatics.FindControllerInstance<LauncherPopupController>();
}

/// <summary>The popups that tell what was earned while the player was away.</summary>
public sealed class OfflinePopupController : AbstractPopupController
{
    public static OfflinePopupController? Instance => PopupControllerStatics.FindControllerInstance<OfflinePopupController>();

    /// <summary>The player has still to take what a world earned.</summary>
    public static bool IsOffering => Instance?.Container.Popups.Any(static popup => popup is OfflinePopup) == true;
}

public sealed class WorldTransitionPopupController : AbstractPopupController
{
    public static WorldTransitionPopupController? Instance =>
        PopupControllerStatics.FindControllerInstance<WorldTransitionPopupController>();
}
