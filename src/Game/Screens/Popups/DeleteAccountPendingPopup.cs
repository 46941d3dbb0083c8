using Varrow;

/// <summary>The account will be deleted soon.</summary>
public sealed class DeleteAccountPendingPopup : Popup
{
    public sealed class Data
    {
        public bool quitOnDismiss = true;

        /// <summary>Nothing of the account stays on this device.</summary>
        public bool clearOnQuit;
    }

    private Data _data = new();

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _data = data as Data ?? new();
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        if (_data.quitOnDismiss) AccountDeletion.Quit(_data.clearOnQuit);
    }
}
