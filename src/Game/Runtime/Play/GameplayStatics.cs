using Brackwen;
using Engine;
using Varrow;

/// <summary>What everyone may ask of the running game: its clock, and what is going on.</summary>
[RunState]
public static partial class GameplayStatics
{
    /// <summary>Seconds after which a player has arrived.</summary>
    private const double EarlyTime = 3;

    /// <summary>The clock of all timers, in seconds since 1970. Neither the game's speed nor the device's clock moves it.</summary>
    public static double CurrentTime => CurrentTimeSinceEpoch;

    public static double CurrentTimeSinceEpoch => TimeController.Instance.CurrentServerSecondsSinceEpoch;

    /// <summary>The number of the day by that clock. It begins at midnight, universal time.</summary>
    public static int Today => (int)(CurrentTime / TimeSpan.SecondsPerDay);

    /// <summary>Counts from the year 1, as construction orders and parts do in saves.</summary>
    public static double CurrentTimeOld => TimeController.Instance.CurrentServerSeconds;

    /// <summary>Null outside the game scene.</summary>
    public static IGameDomain? GameDomain { get; set; }

    public static bool GameSceneActivated { get; set; }

    public static bool StartupFinished { get; set; }

    public static double PlayerSessionStartTime { get; set; }

    /// <summary>The player is not quite here yet.</summary>
    public static bool IsEarlyPlayerTime =>
        !StartupFinished || IsSwitchingAccount || CurrentTimeSinceEpoch - PlayerSessionStartTime <= EarlyTime;

    public static bool IsGameplayRootObjectsReady { get; set; }

    public static bool IsSwitchingWorld_ByGameController { get; set; }

    // For scenes that take the game controller's place: the game itself sets neither.
    public static bool IsSwitchingWorld_SelfManaged { get; set; }
    public static bool IsSwitchingWorld_ByUniverse { get; set; }

    public static bool IsSwitchingWorld => IsSwitchingWorld_ByUniverse || IsSwitchingWorld_SelfManaged || IsSwitchingWorld_ByGameController;

    public static bool IsPrestigingWorld_ByGameController { get; set; }

    public static bool IsPrestigingWorld => IsPrestigingWorld_ByGameController;

    /// <summary>The world is there and stays: no other world, factory or account is about to take its place.</summary>
    public static bool IsWorldReady => IsGameplayRootObjectsReady && !IsSwitchingWorld && !IsPrestigingWorld && !IsSwitchingAccount;

    /// <summary>The player signs in as someone else.</summary>
    public static bool IsSwitchingAccount { get; set; }

    public static bool IsSwitchingAccount_AllowingSave { get; set; }

    public static bool IsSavingBlocked_ByWorldPrestige { get; set; }

    public static bool IsSavingBlocked_ByWorldGameEvent { get; set; }

    // For scenes that try something out: the game itself sets neither.
    public static bool IsSavingBlocked_ByUniverse { get; set; }
    public static bool IsSavingBlocked_ByDebug { get; set; }

    public static bool IsSavingBlocked_ByAccount => IsSwitchingAccount && !IsSwitchingAccount_AllowingSave;

    public static bool IsSavingBlocked =>
        IsSavingBlocked_ByUniverse || IsSavingBlocked_ByWorldGameEvent || IsSavingBlocked_ByWorldPrestige || IsSavingBlocked_ByDebug
        || IsSavingBlocked_ByAccount;
}
