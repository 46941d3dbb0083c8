using Engine;
using Varrow;

[DeclaredOnly]
public sealed class DeleteAccountPendingPopup : Popup
{
    public sealed class Data
    {
        public bool quitOnDismiss;

        /// <summary>Nothing of the account stays on this device.</summary>
        public bool clearOnQuit;
    }
}
