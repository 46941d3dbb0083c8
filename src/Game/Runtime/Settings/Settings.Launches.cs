using Engine;
using KZRA.Core;

namespace Varrow;

// Since when the player has the game, in which versions, and how much it was open.
public static partial class Settings
{
    private const string InstallTimeKey = "AnalyticsInstallTime", ScreenTimeKey = "ScreenTimeSinceInstall";

    private static double? _screenTime;

    /// <summary>-1 before the first start, as the two after it.</summary>
    public static int CurrentVersion
    {
        get => Preferences.GetInt("__current_version__", -1);
        set => Preferences.SetInt("__current_version__", value);
    }

    /// <summary>The one that was started before this time.</summary>
    public static int PreviousVersion { get; set; }

    public static int FirstInstalledVersion
    {
        get => Preferences.GetInt("_first_installed_", -1);
        set => Preferences.SetInt("_first_installed_", value);
    }

    public static int LaunchCount { get => Preferences.GetInt("__launch_count__"); set => Preferences.SetInt("__launch_count__", value); }

    public static bool GameUpdated => PreviousVersion >= 1 && PreviousVersion != CurrentVersion;

    public static bool GameFirstLaunch => PreviousVersion < 0;

    public static long InstallTimeTicks { get => PrefForms.Long.Get(InstallTimeKey, -1); set => PrefForms.Long.Set(InstallTimeKey, value); }

    /// <summary>When the game was first started, by this device's clock.</summary>
    public static DateTime InstallTime => TimeUtils.TicksToDateTime(InstallTimeTicks);

    public static float HoursSinceInstall => (float)TimeUtils.TimespanHours(TimeUtils.CurrentTicks, InstallTimeTicks);

    public static float DaysSinceInstall => (float)TimeUtils.TimespanDays(TimeUtils.CurrentTicks, InstallTimeTicks);

    /// <summary>In seconds. On disk after <see cref="SaveScreenTime"/>.</summary>
    public static double ScreenTimeSinceInstall
    {
        get => _screenTime ??= PrefForms.Double.Get(ScreenTimeKey, FrameTime.RealSeconds);
        set => _screenTime = value;
    }

    /// <summary>Counts this start of the program.</summary>
    public static void Initialize()
    {
        if (FirstInstalledVersion < 0) FirstInstalledVersion = VersionCode;
        PreviousVersion = CurrentVersion;
        CurrentVersion = VersionCode;
        // The clock may have run ahead then.
        if (InstallTimeTicks < 1 || InstallTimeTicks > TimeUtils.CurrentTicks) InstallTimeTicks = TimeUtils.CurrentTicks;
        LaunchCount++;
    }

    internal static void SaveScreenTime() => PrefForms.Double.Set(ScreenTimeKey, ScreenTimeSinceInstall);
}
