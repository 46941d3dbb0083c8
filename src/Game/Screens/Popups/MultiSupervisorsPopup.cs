using Engine;
using Varrow;

[DeclaredOnly]
public sealed class MultiSupervisorsPopup : Popup;
