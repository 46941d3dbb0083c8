using System.Globalization;
using Engine;
using Varrow.Idle;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Varrow;

// What most events tell besides their own values.
public static partial class Analytics
{
    private const string ProgressKey = "analytics-recent-progress", NoProgress = "nan";

    [RunState] private static string? _mainWorldProgress;

    /// <summary>The last step of the main world that was reported.</summary>
    public static string MainWorldProgress
    {
        get => _mainWorldProgress ??= Settings.UniversalSettings.Get(ProgressKey, NoProgress);
        set => Settings.UniversalSettings.Set(ProgressKey, _mainWorldProgress = value);
    }

    /// <summary>The player is in the world of an event.</summary>
    public static bool InLte => World.Shown is { Index: > 0 };

    /// <summary>Whether the player has the game from this version on.</summary>
    public static string UserSource => Settings.FirstInstalledVersion < Settings.CurrentVersion ? "exist" : "install";

    private static string MainWorldFactoryEvolve => $"factory_{(World.Main?.PrestigeIndex ?? 0) + 1}";

    /// <summary>The values that every event has, in a new dictionary with room for more.</summary>
    private static Dictionary<string, string> BasicParams() => new(capacity: 11)
    {
        ["progress"] = MainWorldProgress,
        ["level"] = MainWorldFactoryEvolve,
        ["timer"] = SessionHandler.TimerMilliSeconds.ToString(CultureInfo.InvariantCulture),
        ["session_id"] = SessionHandler.ID ?? "",
    };

    /// <summary>The basic values and, if the player is in the world of a live event, those of the event.</summary>
    private static Dictionary<string, string> CompoundParams() => CompoundParams(World.Shown);

    /// <summary>The basic values and, if this is the world of a live event, those of the event.</summary>
    private static Dictionary<string, string> CompoundParams(World? world)
    {
        Dictionary<string, string> values = BasicParams();
        if (world is not { Index: > 0 }) return values;
        values["LTE_name"] = world.DebugName;
        values["LTE_count"] = world.JoinCount.ToString(CultureInfo.InvariantCulture);
        values["LTE_level"] = world.CurrentMilestones.ToString(CultureInfo.InvariantCulture);
        return values;
    }

    /// <summary>The basic values without the progress in the main world.</summary>
    private static Dictionary<string, string> JustLevelParams()
    {
        Dictionary<string, string> values = BasicParams();
        values.Remove("progress");
        return values;
    }

    internal static string Write(double number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Together with the basic parameters.</summary>
    internal static void Tell(ClientFlags mask, string name, params ReadOnlySpan<(string Key, string Value)> values) =>
        LogEvent(mask, name, Add(BasicParams(), values));

    private static void TellOnly(ClientFlags mask, string name, params ReadOnlySpan<(string Key, string Value)> values) =>
        LogEvent(mask, name, Add([], values));

    private static Dictionary<string, string> Add(Dictionary<string, string> data, ReadOnlySpan<(string Key, string Value)> values)
    {
        foreach ((string key, string value) in values) data[key] = value;
        return data;
    }

    /// <summary>Adds the caller's values, which replace those of the same name.</summary>
    private static Dictionary<string, string> Overlay(Dictionary<string, string> data, Extras? extras)
    {
        if (extras == null) return data;
        foreach ((string key, string value) in extras) data[key] = value;
        return data;
    }

    /// <summary>Adds the caller's values, except for names that have a value already.</summary>
    private static Dictionary<string, string> Fill(Dictionary<string, string> data, Extras? extras)
    {
        if (extras == null) return data;
        foreach ((string key, string value) in extras) data.TryAdd(key, value);
        return data;
    }
}
