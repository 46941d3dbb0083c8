using Varrow;

public sealed class PopupBeginShowAction(Popup popup) : IPopupAction
{
    public Popup Popup => popup;
}

public sealed class PopupDismissedAction(Popup popup) : IPopupAction
{
    public Popup Popup => popup;
}

/// <summary>The sheet is about to go.</summary>
public sealed class SheetDismissedAction(ISheet sheet) : ISheetAction
{
    public ISheet Sheet => sheet;
}
