using Engine;
using Varrow;
using Varrow.Server;

/// <summary>The end of an account on this device: the program closes, and then nothing of the account is left.</summary>
internal sealed class AccountDeletion : SceneComponent
{
    /// <param name="clears">Deletes the account's files, instead of leaving them for the next sign-in.</param>
    public static void Quit(bool clears)
    {
        if (clears)
        {
            // Nothing is saved any more.
            GameplayStatics.IsSwitchingAccount = true;
            SceneObject host = new(nameof(AccountDeletion));
            host.KeepAcrossScenes();
            host.Add<AccountDeletion>();
        }
        Utils.FinishActivity();
    }

    /// <summary>Deletes the files once nothing else writes to them any more.</summary>
    protected override void OnQuit()
    {
        Client.CloudSave?.DeleteFiles();
        CloudSettings.LastAuthProvider = AuthProvider.Device;
        Preferences.DeleteAll();
    }
}

/// <summary>Deletes the account if the player writes that they mean it.</summary>
public sealed class DeleteAccountPopup : Popup
{
    public const string RequiredText = "DELETE";

    [Needed] public UiInput input = null!;

    public bool CanPressDelete => input.Text == RequiredText;

    public void OnDeletePressed()
    {
        if (!CanPressDelete) return;
        BlockUIStatics.RegisterBlocker(this);
        Client.DeleteAccount(HandleAnswer);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        input.Text = "";
        TriggerChangedAll();
    }

    private void HandleAnswer(ResponseData answer)
    {
        BlockUIStatics.UnregisterBlocker(this);
        if (answer.IsSuccess)
            PopupController.Open<DeleteAccountPendingPopup>(new DeleteAccountPendingPopup.Data { clearOnQuit = true });
        else Utils.ShowOfflineAlert();
    }
}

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

/// <summary>The account is gone.</summary>
public sealed class DeleteAccountSuccessPopup : Popup
{
    protected override void OnDismissed()
    {
        base.OnDismissed();
        AccountDeletion.Quit(clears: true);
    }
}
