using Engine;
using Varrow;

/// <summary>Opens a popup among the offers, above what is open.</summary>
public sealed class OfferPopupCaller : SceneComponent
{
    [Needed] public NamedType<Popup> typeName = null!;
    public bool dismissCurrent = true;

    public Type PopupType => typeName.Type;

    public void CallPopup() => OfferPopupController.Instance?.Show(PopupType, dismissCurrent: dismissCurrent);
}
