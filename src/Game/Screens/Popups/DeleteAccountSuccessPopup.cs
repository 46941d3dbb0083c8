using Varrow;

/// <summary>The account is gone.</summary>
public sealed class DeleteAccountSuccessPopup : Popup
{
    protected override void OnDismissed()
    {
        base.OnDismissed();
        AccountDeletion.Quit(clears: true);
    }
}
