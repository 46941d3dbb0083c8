using Brackwen;
using Engine;
using Varrow;
using Varrow.Idle;

/// <summary>What everyone may ask of the running game: its clock, and what is going on.</summary>
public static class GameplayStatics
{
    static GameplayStatics() => RunReset.Register(() =>
    {
        GameDomain = null;
        GameSceneActivated = StartupFinished = IsGameplayRootObjectsReady = false;
        IsSwitchingWorld_ByGameController = IsPrestigingWorld_ByGameController = false;
        IsSwitchingAccount = IsSwitchingAccount_AllowingSave = false;
        IsSavingBlocked_ByWorldPrestige = IsSavingBlocked_ByWorldGameEvent = false;
    });

    /// <summary>Another player's data has taken the place of this one's.</summary>
    [DeclaredOnly]
    public static event Action? OnDataAndAssetReloaded { add { } remove { } }

    [DeclaredOnly]
    public static event Action? OnWorldSwitchCompleted { add { } remove { } }

    [DeclaredOnly]
    public static event Action? OnWorldPrestigeCompleted { add { } remove { } }

    /// <summary>The clock of all timers, in seconds since 1970. Neither the game's speed nor the device's clock moves it.</summary>
    public static double CurrentTime => TimeController.Instance.CurrentServerSecondsSinceEpoch;

    /// <summary>Null outside the game scene.</summary>
    public static IGameDomain? GameDomain { get; set; }

    public static bool GameSceneActivated { get; set; }

    public static bool StartupFinished { get; set; }

    public static bool IsGameplayRootObjectsReady { get; set; }

    public static bool IsSwitchingWorld_ByGameController { get; set; }

    public static bool IsSwitchingWorld => IsSwitchingWorld_ByGameController;

    public static bool IsPrestigingWorld_ByGameController { get; set; }

    public static bool IsPrestigingWorld => IsPrestigingWorld_ByGameController;

    /// <summary>The player signs in as someone else.</summary>
    public static bool IsSwitchingAccount { get; set; }

    public static bool IsSwitchingAccount_AllowingSave { get; set; }

    public static bool IsSavingBlocked_ByWorldPrestige { get; set; }

    public static bool IsSavingBlocked_ByWorldGameEvent { get; set; }

    public static bool IsSavingBlocked =>
        IsSavingBlocked_ByWorldGameEvent || IsSavingBlocked_ByWorldPrestige || (IsSwitchingAccount && !IsSwitchingAccount_AllowingSave);

    /// <summary>Fails while another switch is under way.</summary>
    [DeclaredOnly]
    public static void RequestWorldSwitch(World world, Action? onSwitchComplete) { }

    /// <summary>Fails while another prestige is under way.</summary>
    [DeclaredOnly]
    public static void RequestWorldPrestige(World world, int index) { }

    /// <summary>Fails while another change is under way.</summary>
    [DeclaredOnly]
    public static void RequestChangeProvider(AuthProvider provider) { }
}
