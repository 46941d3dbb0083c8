using Engine;
using Varrow;
using Varrow.Server;

/// <summary>Deletes the account if the player writes that they mean it.</summary>
public sealed class DeleteAccountPopup : Popup
{
    public const string RequiredText = "DELETE";

    public UiInput input = null!;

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
            PopupController.Instance?.Show<DeleteAccountPendingPopup>(data: new DeleteAccountPendingPopup.Data { clearOnQuit = true });
        else Utils.ShowOfflineAlert();
    }
}
