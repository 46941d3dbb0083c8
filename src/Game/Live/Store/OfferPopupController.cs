using Varrow;

/// <summary>The popups that offer something for sale.</summary>
public sealed class OfferPopupController : AbstractPopupController
{
    public static OfferPopupController? Instance => PopupControllerStatics.FindControllerInstance<OfferPopupController>();
}
