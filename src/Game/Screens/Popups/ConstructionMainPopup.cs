using Engine;
using Varrow;

[DeclaredOnly]
public sealed class ConstructionMainPopup : Popup;
