using Varrow;

public sealed class WorldTransitionPopupController : AbstractPopupController
{
    public static WorldTransitionPopupController? Instance =>
        PopupControllerStatics.FindControllerInstance<WorldTransitionPopupController>();
}
