using Engine;

namespace Varrow;

/// <summary>What this device keeps of the player's choices, and what is known of the device and the program.</summary>
public static partial class Settings
{
    [DeclaredOnly]
    public static bool GameFirstLaunch => false;

    [DeclaredOnly]
    public static DateTime InstallTime => default;

    /// <summary>When the progress was last sent to the server, in seconds since 1970; 0 for never.</summary>
    [DeclaredOnly]
    public static double LastCloudSaveSynced { get => 0; set { } }

    [DeclaredOnly]
    public static string Os => "";

    [DeclaredOnly]
    public static string DeviceId => "";

    [DeclaredOnly]
    public static string DeviceModel => "";

    [DeclaredOnly]
    public static int VersionCode => 0;

    public static string VersionName { get; } = typeof(Settings).Assembly.GetName().Version!.ToString(3);

    /// <summary>The save file that all worlds share.</summary>
    public static BinaryDataStorage UniversalSettings => BinaryDataStorageShared.Get(FileUtils.GetDocumentPath("data.dat"));

    /// <summary>The player has rated the game.</summary>
    public static bool Rated { get => UniversalSettings.Get("__current_rated_", false); set => UniversalSettings.Set("__current_rated_", value); }
}
