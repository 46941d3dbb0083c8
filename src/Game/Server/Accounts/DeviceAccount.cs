using System.Security.Cryptography;
using Engine;

namespace Varrow.Authentication;

/// <summary>The account of everyone who hasn't chosen another: this device's own.</summary>
internal static class DeviceAccount
{
    private const string NameKey = "_FirebaseDeviceProvider_SavedDeviceId_", SecretKey = "_FirebaseDeviceProvider_Secret_";
    private const string Domain = "@device.sawmill.local";

    /// <summary>Makes sure that the account is there.</summary>
    public static async Task<Credential> GetCredential(IIdentityParty party)
    {
        Credential credential = new(Credential.Password, Keep(NameKey, static () => Guid.NewGuid().ToString("N")) + Domain,
            // Others see the name, so the password must not follow from it.
            Keep(SecretKey, static () => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32))));
        try
        {
            await party.CreateUser(credential.Name, credential.Secret);
        }
        catch (IdentityException exception) when (exception.IsTaken)
        {
            // The account exists, as at every start but the first.
        }
        return credential;
    }

    /// <summary>The next one is new. What is saved on this device stays.</summary>
    public static void Forget()
    {
        Preferences.Delete(NameKey);
        Preferences.Delete(SecretKey);
    }

    private static string Keep(string key, Func<string> make)
    {
        if (Preferences.GetText(key, "") is var kept and not "") return kept;
        string made = make();
        Preferences.SetText(key, made);
        return made;
    }
}
