using Engine;
using Varrow;

[DeclaredOnly]
public sealed class DeleteAccountSuccessPopup : Popup;
