using Engine;
using Varrow;

[DeclaredOnly]
public sealed class PopupBeginShowAction(Popup popup) : IAction
{
    public Popup Popup => popup;

    public static PopupBeginShowAction GetReusable(Popup popup) => new(popup);
}
