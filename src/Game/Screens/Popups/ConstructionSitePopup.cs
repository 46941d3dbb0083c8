using Engine;
using Varrow;

[DeclaredOnly]
public sealed class ConstructionSitePopup : Popup;
