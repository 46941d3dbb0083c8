using Engine;
using Varrow;

[DeclaredOnly]
public sealed class AlertPopup : Popup;
