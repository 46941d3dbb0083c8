using Engine;

namespace Varrow;

/// <summary>Some devices want to be asked before advertisers may follow the player. This one does not.</summary>
public static class AppTrackingTransparency
{
    private const string RequestedKey = "AppTrackingTransparency_Requested";

    public enum Status
    {
        None = -1,
        NotDetermined = 0,
        Restricted = 1,
        Denied = 2,
        Authorized = 3,
    }

    public static bool ShouldRequest => false;

    public static Status CurrentStatus => Status.None;

    public static bool Requested => Preferences.Has(RequestedKey);

    /// <param name="callback">Never called here: nobody answers.</param>
    public static void Request(Action<Status>? callback) => Preferences.SetInt(RequestedKey, 1);
}
