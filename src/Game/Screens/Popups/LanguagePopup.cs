using Varrow;

/// <summary>Lets the player choose what the game speaks.</summary>
public sealed class LanguagePopup : Popup;
