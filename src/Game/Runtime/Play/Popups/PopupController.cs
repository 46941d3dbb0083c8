using SupervisorV2.Popups;

namespace Varrow;

/// <summary>The popups of the game scene.</summary>
public sealed class PopupController : AbstractPopupController
{
    /// <summary>Null if no scene has one.</summary>
    public static PopupController? Instance => PopupControllerStatics.FindControllerInstance<PopupController>();

    public static void ShowSupervisorPopup(Supervisor supervisor, bool showNavigation, bool animated)
    {
        if (supervisor.DisplayModule.SupervisorPopupsConfig.SupervisorPopupPrefab is { } popup)
            Instance?.Show(popup, animated, new SupervisorPopupData_v2(supervisor, showNavigation, preview: false));
    }

    public void ShowQuitGamePopup() => Show<QuitGamePopup>();
}
