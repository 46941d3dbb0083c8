using Engine;
using Varrow;

[DeclaredOnly]
public sealed class OfflinePopup : Popup;
