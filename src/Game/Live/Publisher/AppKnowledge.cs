using Engine;

namespace Selvane.Sdk;

/// <summary>What the publisher's client knows of the player and the program, much of it from earlier runs.</summary>
public sealed class AppKnowledge
{
    public const string PlayerIdPrefsKey = "SelvaneSDK_PlayerId";
    public const string TrackInstallPrefsKey = "SelvaneSDK_TrackInstall";
    public const string UniquePurchaseTrackedPrefsKey = "SelvaneSDK_UniquePu";
    public const string LastSavedLevelKey = "SelvaneSDK_LastSavedLevel";
    public const string LastSavedLevelNameKey = "SelvaneSDK_LastSavedLevelName";
    public const string AppsflyerIdKey = "SelvaneSDK_AppsflyerId";
    public const string ApplicationRunCountKey = "SelvaneSDK_ApplicationRunCounter";

    // Earlier versions of the client wrote these.
    public const string TrackInstallLegacyPrefsKey = "CorvannisSDK_TrackInstall";
    private const string LegacyPlayerIdKey = "CorvannisSDK_CorvannisId";

    private const float FPSInterval = 5;

    private readonly SelvaneSdkRoot _root;

    /// <param name="store">Where the player got the game.</param>
    public AppKnowledge(SelvaneSdkRoot root, SelvaneSDKSettings settings, NetworkEndpoints endpoints, string store = "")
    {
        (_root, SDKSettings, Endpoints) = (root, settings, endpoints);
        Store = store == "" ? "GooglePlay" : store;
        FPSCounter = new(root.ApplicationCallbackListener, FPSInterval);
        CheckPreviousVersionsPlayerID();
        ApplicationRunCount = Preferences.GetInt(ApplicationRunCountKey);
        Preferences.SetInt(ApplicationRunCountKey, ApplicationRunCount + 1);
    }

    /// <summary>Null until the publisher has given the player one. It stays for as long as the game is installed.</summary>
    public static string? PlayerId => Preferences.Has(PlayerIdPrefsKey) ? Preferences.GetText(PlayerIdPrefsKey) : null;

    /// <summary>Where the law wants the player to agree before anyone is told of them, they have.</summary>
    public static bool MayKeep => CMPDataAccess.GetGDPRApplicability() != 1 || CMPDataAccess.GetTCString() != "" && !IsRefused;

    /// <summary>A player who refuses everything has answered, too.</summary>
    private static bool IsRefused => CMPDataAccess.GetPurposeConsents() is { Length: > 0 } purposes && !purposes.Contains('1');

    /// <summary>The player has accepted the terms, too.</summary>
    public static bool MaySend => Terms.AreSettled && MayKeep;

    public SelvaneSDKSettings SDKSettings { get; }

    public NetworkEndpoints Endpoints { get; }

    public string Store { get; }

    /// <summary>The publisher's machine that holds the session; null without a session.</summary>
    public string? NodeId { get; private set; }

    /// <summary>The session as a part of an address; empty without one.</summary>
    public string NodePath => Uri.EscapeDataString(NodeId ?? "");

    public string? SessionId { get; set; }

    /// <summary>How often the game had been started before.</summary>
    public int ApplicationRunCount { get; }

    public int LevelNumber => Preferences.GetInt(LastSavedLevelKey);

    public string LevelName => Preferences.GetText(LastSavedLevelNameKey);

    /// <summary>The version of the configuration in effect.</summary>
    public string? ConfigCalver { get; set; }

    /// <summary>How the configuration in effect was obtained.</summary>
    public ConfigLoadType ConfigLoadType { get; set; } = ConfigLoadType.None;

    public bool IsDefaultConfig => ConfigLoadType == ConfigLoadType.Default;

    public FPSCounter FPSCounter { get; }

    public float AverageFPS => FPSCounter.CurrentAverageFPS;

    public DateTime RootInitTime => _root.LoadTimeTracker.SelvaneSdkRootInitTime;

    /// <summary>What the party that knows where players come from calls this device: what it said last, while it is silent.</summary>
    public static string AppsFlyerId
    {
        get => Preferences.GetText(AppsflyerIdKey);
        set => Preferences.SetText(AppsflyerIdKey, value);
    }

    public bool NeedToTrackInstall => Preferences.GetInt(TrackInstallPrefsKey) != 1 && Preferences.GetInt(TrackInstallLegacyPrefsKey) != 1;

    public bool NeedToTrackUniquePurchase => Preferences.GetInt(UniquePurchaseTrackedPrefsKey) != 1;

    public void NotifyInstallTracked() => Preferences.SetInt(TrackInstallPrefsKey, 1);

    public void NotifyUniquePuTracked() => Preferences.SetInt(UniquePurchaseTrackedPrefsKey, 1);

    /// <summary>The first player id counts for ever, the latest session for now.</summary>
    public void SetPlayerAndSessionIds(string playerId, string nodeId, string sessionId)
    {
        if (PlayerId == null) Preferences.SetText(PlayerIdPrefsKey, playerId);
        (NodeId, SessionId) = (nodeId, sessionId);
    }

    public void SetLevel(int levelNumber, string levelName, bool levelEnd)
    {
        SetLevelNumber(levelNumber);
        Preferences.SetText(LastSavedLevelNameKey, levelName);
    }

    public void SetLevelNumber(int levelNumber) => Preferences.SetInt(LastSavedLevelKey, levelNumber);

    private static void CheckPreviousVersionsPlayerID()
    {
        if (!Preferences.Has(LegacyPlayerIdKey)) return;
        Preferences.SetText(PlayerIdPrefsKey, Preferences.GetText(LegacyPlayerIdKey));
        Preferences.Delete(LegacyPlayerIdKey);
    }
}
