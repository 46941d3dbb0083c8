using Engine;

/// <summary>The terms that the player has to agree to before anybody is told anything.</summary>
public static class Terms
{
    private const string StateKey = "__qx_consense_state__";

    /// <summary>The player has been asked, by the game or by the consent service. What the answer was, only that service knows.</summary>
    public static bool AreSettled => Preferences.GetInt(StateKey) != 0;

    /// <summary>Notes the consent, so that the player is not asked again on this computer.</summary>
    public static void Settle() => Preferences.SetInt(StateKey, 1);
}
