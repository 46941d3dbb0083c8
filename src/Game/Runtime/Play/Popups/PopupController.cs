using SupervisorV2.Popups;

namespace Varrow;

/// <summary>The popups of the game scene.</summary>
public sealed class PopupController : AbstractPopupController
{
    /// <summary>Null if no scene has one.</summary>
    public static PopupController? Instance => PopupControllerStatics.FindControllerInstance<PopupController>();

    /// <summary>The popup on top, or null.</summary>
    public static Popup? Top => Instance?.Container.Current;

    /// <summary>The popups from the lowest to the one on top.</summary>
    public static IReadOnlyList<Popup> Opened => Instance?.Container.Popups ?? [];

    /// <summary>Opens a popup over the game. Where the rules run without an interface, nothing opens.</summary>
    /// <param name="dismissCurrent">Closes the popup on top, if that can be closed.</param>
    /// <param name="pauseCurrent">Hides the popup on top until this one is closed.</param>
    public static void Open<T>(object? data = null, bool dismissCurrent = false, bool pauseCurrent = true) where T : Popup =>
        Instance?.Show<T>(true, data, dismissCurrent, pauseCurrent);

    /// <inheritdoc cref="Open{T}(object, bool, bool)"/>
    public static void Open(Type type, object? data = null) => Instance?.Show(type, data: data);

    /// <inheritdoc cref="Open{T}(object, bool, bool)"/>
    public static void Open(Popup template, object? data = null, bool dismissCurrent = false) =>
        Instance?.Show(template, data: data, dismissCurrent: dismissCurrent);

    public static void CloseAll() => Instance?.Container.DismissAllPopups();

    public static void ShowSupervisorPopup(Supervisor supervisor, bool showNavigation, bool animated)
    {
        if (supervisor.DisplayModule.SupervisorPopupsConfig.SupervisorPopupPrefab is { } popup)
            Instance?.Show(popup, animated, new SupervisorPopupData_v2(supervisor, showNavigation, preview: false));
    }

    public void ShowQuitGamePopup() => Show<QuitGamePopup>();
}
