using Engine;

/// <summary>What consent services store on a device, in the words that they have agreed on.</summary>
public static class CMPDataAccess
{
    /// <summary>1 if the player's data is protected by law, 0 if not, -1 if nobody knows.</summary>
    public static int GetGDPRApplicability() => Preferences.GetInt("IABTCF_gdprApplies", -1);

    /// <summary>What the player has agreed to; empty for nothing yet.</summary>
    public static string GetTCString() => Preferences.GetText("IABTCF_TCString", "");

    /// <summary>A 1 for each purpose that the player has agreed to, else a 0; empty if the service doesn't say.</summary>
    public static string GetPurposeConsents() => Preferences.GetText("IABTCF_PurposeConsents", "");
}
