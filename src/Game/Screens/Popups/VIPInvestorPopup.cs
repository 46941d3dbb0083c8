/*
 * Adds no members of its own; showing and closing come from Popup.
 */
using Engine;
using Varrow;

[DeclaredOnly]
public sealed class VIPInvestorPopup : Popup;
