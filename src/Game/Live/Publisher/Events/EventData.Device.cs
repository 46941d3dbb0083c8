using System.Globalization;
using System.Runtime.InteropServices;
using Engine;

namespace Selvane.Sdk;

// The program, the device and how they are doing. The publisher knows phones only: a computer answers as one would.
public sealed partial class EventData
{
    /// <summary>Dots per inch, where the system doesn't enlarge anything.</summary>
    private const int UsualDensity = 96;

    /// <summary>What every event tells.</summary>
    public EventData DefaultParams() => GeneratedAt().PlayerId().SessionId().AppsFlyerId().BundleId().LevelNumber().Platform().Store();

    public EventData GeneratedAt() => With(GeneratedAtKey, ToText(WallClock.UtcNow));

    public EventData PlayerId() => string.IsNullOrEmpty(AppKnowledge.PlayerId) ? this : With("player_id", AppKnowledge.PlayerId);

    public EventData SessionId() => With(SessionIdKey, Knowledge.SessionId);

    public EventData AppsFlyerId() => With("appsflyer_id", AppKnowledge.AppsFlyerId);

    public EventData BundleId() => With("bundle_id", Utils.GetPackageName());

    public EventData LevelNumber() => With("level_number", Knowledge.LevelNumber);

    public EventData Platform() => With("platform", "android");

    public EventData Store() => With("store", Knowledge.Store);

    public EventData AppID() => With("app_id", Utils.GetPackageName());

    public EventData BundleVersion() => With("bundle_version", Utils.GetAppVersionName());

    public EventData DeviceName() => With("device_name", Device.Model);

    public EventData DeviceLanguage() => With("device_language", CultureInfo.GetCultureInfo(Device.Language).EnglishName);

    public EventData UniqueDeviceId() => With("engine_id", Device.Id);

    public EventData Idfv() => With("idfv", Device.Id);

    public EventData Idfa() => With("idfa", Device.Id);

    public EventData OSName() => With("os_name", RuntimeInformation.OSDescription);

    public EventData InstallerName() => With("engine_install_name", null);

    public EventData IsRooted() => With("is_root", false);

    public EventData AndroidApiLevel() => With("android_api", 0);

    public EventData CpuName() => With("cpu_name", RuntimeInformation.ProcessArchitecture.ToString());

    public EventData DpiDisplay() => With("xdpi", UsualDensity);

    /// <summary>The other parties' clients come with the game.</summary>
    public EventData AppsflyerVersion() => With("appsflyer_version", Utils.GetAppVersionName());

    /// <inheritdoc cref="AppsflyerVersion"/>
    public EventData MaxSDKVersion() => With("max_version", Utils.GetAppVersionName());

    /// <summary>Always empty: nobody else's advertisements are shown here.</summary>
    public EventData MaxSDKAdaptersVersions() => With("max_adapter_versions", "[]");

    public EventData TimeZone() => With("tz", $"UTC {TimeZoneInfo.Local.GetUtcOffset(WallClock.UtcNow):c}");

    /// <summary>In percent; -100 where nobody knows.</summary>
    public EventData BatteryLevel() => With("battery_level", -100);

    public EventData FramesPerSecond() => With("fps", FrameTime.RealStep > 0 ? (int)(1 / FrameTime.RealStep) : 0);

    public EventData AppTicks() => With("app_ticks", Environment.CpuUsage.UserTime.Ticks);

    /// <summary>In megabytes, as all memory.</summary>
    public EventData TotalRam() => With("total_ram", Device.Memory);

    public EventData FreeRam()
    {
        GCMemoryInfo memory = GC.GetGCMemoryInfo();
        return With("free_ram", (memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) >> 20);
    }

    public EventData AppRam() => AppRam((int)(Environment.WorkingSet >> 20));

    public EventData AppRam(int megabytes) => With("app_ram", megabytes);

    public EventData AverageFPS() => With("average_fps", (int)Knowledge.AverageFPS);
}
