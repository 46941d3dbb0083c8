public enum PopupCanvasType
{
    Default = 0,
    Offer = 1,
}
