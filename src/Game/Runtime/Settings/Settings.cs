using Engine;
using KZRA.Core;

namespace Varrow;

/// <summary>What this device keeps of the player's choices, and what is known of the device and the program.</summary>
public static partial class Settings
{
    /// <summary>The server knows the game's builds by this name.</summary>
    public static string Os => "android";

    public static string DeviceId => Device.Id;

    public static string DeviceModel => Device.Model;

    public static int VersionCode => Utils.GetAppVersionCode();

    public static string VersionName => Utils.GetAppVersionName();

    public static string VersionString => $"{VersionName}-{VersionCode}";

    /// <summary>Timers follow the server's clock, so the game waits for it at the start.</summary>
    public static bool NetworkTime => true;

    /// <summary>The save file that all worlds share.</summary>
    public static BinaryDataStorage UniversalSettings => BinaryDataStorage.Instance;

    /// <summary>The player has rated the game.</summary>
    public static bool Rated
    {
        get => UniversalSettings.Get("__current_rated_", false);
        set => UniversalSettings.Set("__current_rated_", value);
    }

    public static long Taps { get => UniversalSettings.Taps; set => UniversalSettings.Taps = value; }

    /// <summary>When the progress was last sent to the server, in seconds since 1970; 0 for never.</summary>
    public static double LastCloudSaveSynced
    {
        get => PrefForms.Double.Get("_cloud_synced_", 0);
        set => PrefForms.Double.Set("_cloud_synced_", value);
    }

    /// <summary>Which of two offers comes next: 0 or 1; -1 before the first.</summary>
    public static int IrritatingPopup
    {
        get => Preferences.GetInt("IrritatingPopup", -1);
        set => Preferences.SetInt("IrritatingPopup", value % 2);
    }

    public static bool PrefsGetBool(string key, bool defaultValue) => PrefForms.Bool.Get(key, defaultValue);

    public static void PrefsSetBool(string key, bool value) => PrefForms.Bool.Set(key, value);
}
