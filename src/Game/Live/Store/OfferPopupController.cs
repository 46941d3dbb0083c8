using Engine;
using Varrow;

/// <summary>The popups that offer something for sale.</summary>
[DeclaredOnly]
public sealed class OfferPopupController : AbstractPopupController
{
    public static OfferPopupController? Instance => null;
}
