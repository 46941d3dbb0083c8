using Engine;
using Varrow;

[DeclaredOnly]
public sealed class PopupDismissedAction(Popup popup) : IAction
{
    public Popup Popup => popup;

    public static PopupDismissedAction GetReusable(Popup popup) => new(popup);
}
