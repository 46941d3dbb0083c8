using Engine;
using Varrow;
using Varrow.Server;

/// <summary>The end of an account on this device: the program closes, and then nothing of the account is left.</summary>
internal sealed class AccountDeletion : SceneComponent
{
    /// <param name="clears">Else the account's files stay for whoever signs in again.</param>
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

    /// <summary>Everyone else has written their last.</summary>
    protected override void OnQuit()
    {
        Client.CloudSave?.DeleteFiles();
        CloudSettings.LastAuthProvider = AuthProvider.Device;
        Preferences.DeleteAll();
    }
}
