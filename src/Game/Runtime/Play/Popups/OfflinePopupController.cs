using Varrow;

/// <summary>The popups that tell what was earned while the player was away.</summary>
public sealed class OfflinePopupController : AbstractPopupController
{
    public static OfflinePopupController? Instance => PopupControllerStatics.FindControllerInstance<OfflinePopupController>();
}
