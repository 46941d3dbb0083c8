using Engine;
using Varrow;

/// <summary>What a new factory level brings, and its reward.</summary>
[DeclaredOnly]
public sealed class PrestigeReachedPopup : Popup;
