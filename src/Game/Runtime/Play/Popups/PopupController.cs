using Engine;

namespace Varrow;

/// <summary>The popups of the game scene.</summary>
[DeclaredOnly]
public sealed class PopupController : AbstractPopupController
{
    /// <summary>Null if no scene has one.</summary>
    public static PopupController? Instance => null;

    public void ShowSupervisorPopup(Supervisor supervisor, bool showNavigation, bool animated) { }

    public void ShowQuitGamePopup() { }
}
