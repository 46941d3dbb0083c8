using Varrow;

public enum PopupCanvasType
{
    Default = 0,
    Offer = 1,
}

public static class PopupCanvasUtils
{
    /// <summary>Null if no scene has one.</summary>
    public static AbstractPopupController? GetPopupController(PopupCanvasType canvasType) =>
        canvasType == PopupCanvasType.Offer ? OfferPopupController.Instance : PopupController.Instance;
}
