using Engine;
using Varrow;

[DeclaredOnly]
public sealed class WorldTransitionPopup : Popup;
