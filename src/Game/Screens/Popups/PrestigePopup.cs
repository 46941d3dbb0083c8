using Engine;
using Varrow;

[DeclaredOnly]
public sealed class PrestigePopup : Popup;
