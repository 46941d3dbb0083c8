using Engine;

/// <summary>What consent services store on a device, in the words that they have agreed on.</summary>
public static class CMPDataAccess
{
    /// <summary>1 if the player's data is protected by law, 0 if not, -1 if nobody knows.</summary>
    public static int GetGDPRApplicability() => Preferences.GetInt("IABTCF_gdprApplies", -1);

    /// <summary>What the player has agreed to; empty for nothing yet.</summary>
    public static string GetTCString() => Preferences.GetText("IABTCF_TCString", "");
}
