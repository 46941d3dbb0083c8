using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Varrow;

public static partial class Settings
{
    static Settings()
    {
        ReadChoices();
        RunReset.Register(ReadChoices);
    }

    public static PlayerPrefsValue<bool> MusicEnabled { get; private set; }

    public static PlayerPrefsValue<bool> SfxEnabled { get; private set; }

    public static PlayerPrefsValue<bool> Sfx3DEnabled { get; private set; }

    public static PlayerPrefsValue<bool> VibrateEnabled { get; private set; }

    public static PlayerPrefsValue<bool> NotificationEnabled { get; private set; }

    public static PlayerPrefsValue<float> MusicVolume { get; private set; }

    public static PlayerPrefsValue<float> SfxVolume { get; private set; }

    [MemberNotNull(nameof(MusicEnabled), nameof(SfxEnabled), nameof(Sfx3DEnabled), nameof(VibrateEnabled), nameof(NotificationEnabled),
        nameof(MusicVolume), nameof(SfxVolume))]
    private static void ReadChoices()
    {
        MusicEnabled = Switch("__music_enabled__");
        SfxEnabled = Switch("__sfx_enabled__");
        Sfx3DEnabled = Switch("__sfx_3d_enabled__");
        VibrateEnabled = Switch("__vibrate_enabled__");
        NotificationEnabled = Switch("__notification_enabled__");
        MusicVolume = new("__music_volume__", Preferences.GetFloat, Preferences.SetFloat, 1);
        SfxVolume = new("__sfx_volume__", Preferences.GetFloat, Preferences.SetFloat, 1);
    }

    private static PlayerPrefsValue<bool> Switch(string key) => new(
        key, static (k, otherwise) => Preferences.GetInt(k, otherwise ? 1 : 0) > 0, static (k, on) => Preferences.SetInt(k, on ? 1 : 0), true);
}
