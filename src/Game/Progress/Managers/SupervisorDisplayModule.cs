using Engine;

namespace SupervisorV2;

[DeclaredOnly]
public sealed class SupervisorDisplayModule
{
    /// <param name="preview">Shows what the player does not have yet.</param>
    public void OpenSupervisorPopup(bool showNavigation, bool preview, PopupCanvasType canvasType) { }
}
