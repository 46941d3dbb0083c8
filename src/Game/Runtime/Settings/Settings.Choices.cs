/*
 * Ties the player's switches and volumes to stored preferences, each under a fixed key. The static
 * constructor fills them through Reset and hands the same method to RunReset. Reset also puts the
 * launch state back.
 */
using System.Diagnostics.CodeAnalysis;
using Engine;
using KZRA.Core;

namespace Varrow;

public static partial class Settings
{
    static Settings()
    {
        Reset();
        RunReset.Register(Reset);
    }

    public static PlayerPrefsValue<bool> MusicEnabled { get; private set; }

    public static PlayerPrefsValue<bool> SfxEnabled { get; private set; }

    public static PlayerPrefsValue<bool> Sfx3DEnabled { get; private set; }

    public static PlayerPrefsValue<bool> VibrateEnabled { get; private set; }

    public static PlayerPrefsValue<bool> NotificationEnabled { get; private set; }

    public static PlayerPrefsValue<float> MusicVolume { get; private set; }

    public static PlayerPrefsValue<float> SfxVolume { get; private set; }

    /// <summary>
    /// The attribute tells the compiler that the constructor leaves none of these null; a new
    /// setting belongs in its list too.
    /// </summary>
    [MemberNotNull(nameof(MusicEnabled), nameof(SfxEnabled), nameof(Sfx3DEnabled), nameof(VibrateEnabled), nameof(NotificationEnabled),
        nameof(MusicVolume), nameof(SfxVolume))]
    private static void Reset()
    {
        // With -1, GameFirstLaunch is true and GameUpdated false until Initialize copies
        // CurrentVersion here.
        PreviousVersion = -1;
        // The next read loads the stored time again; seconds counted since SaveScreenTime are
        // dropped.
        _screenTime = null;
        // These are new objects: handlers added to Changed of the old ones don't hear them.
        MusicEnabled = Switch("__music_enabled__");
        SfxEnabled = Switch("__sfx_enabled__");
        Sfx3DEnabled = Switch("__sfx_3d_enabled__");
        VibrateEnabled = Switch("__vibrate_enabled__");
        NotificationEnabled = Switch("__notification_enabled__");
        MusicVolume = Choice("__music_volume__", PrefForms.Float, 1);
        SfxVolume = Choice("__sfx_volume__", PrefForms.Float, 1);
    }

    private static PlayerPrefsValue<bool> Switch(string key) => Choice(key, PrefForms.Bool, true);

    private static PlayerPrefsValue<T> Choice<T>(string key, PrefForm<T> form, T otherwise) => new(key, form.Get, form.Set, otherwise);
}
