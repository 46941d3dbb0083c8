using Engine;
using Varrow.Server;

/// <summary>The end of an account on this device.</summary>
internal static class AccountDeletion
{
    /// <param name="clears">Nothing of the account stays.</param>
    public static void Quit(bool clears)
    {
        if (clears)
        {
            Preferences.DeleteAll();
            Client.CloudSave?.DeleteFiles();
        }
        Utils.FinishActivity();
    }
}
