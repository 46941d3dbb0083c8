using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>
/// Sets the speed of the game's time. Whoever wants another speed adds an entry and removes it later; together the
/// entries make one speed.
/// </summary>
public static partial class TimeManager
{
    [RunState] private static readonly List<TimeEntry> TimeEntries = [];
    [RunState] private static DummyMono? _timer;

    /// <summary>The latest entry that overrides the others, else the product of all.</summary>
    public static float TimeScale
    {
        get
        {
            float product = 1;
            for (int i = TimeEntries.Count - 1; i >= 0; i--)
            {
                if (TimeEntries[i].overrideMult) return TimeEntries[i].multiplier;
                product *= TimeEntries[i].multiplier;
            }
            return product;
        }
    }

    /// <summary>Where the waits of timed entries run.</summary>
    private static DummyMono Timer
    {
        get
        {
            if (_timer.Exists()) return _timer;
            _timer = DummyMono.Create("QM_TimeManager", "Timer");
            _timer.Object.KeepAcrossScenes();
            return _timer;
        }
    }

    /// <param name="duration">After how many seconds the entry goes by itself; never if negative.</param>
    /// <param name="realtime">The seconds are real ones, not those of the game.</param>
    /// <param name="overrideMult">Takes the place of all entries before it.</param>
    /// <param name="identifier">What <see cref="RemoveTimeEntries"/> will ask for.</param>
    public static TimeEntry Change(
        float mult, float duration = -1, bool realtime = false, bool overrideMult = false, object? identifier = null)
    {
        if (mult == 0 && !realtime) SuperLog.LogError("Stupid time x0 and not realtime", null, "TimeManager", Color.Red);
        TimeEntry entry = new(identifier, mult, duration < 0 ? -1 : duration, realtime, overrideMult);
        TimeEntries.Add(entry);
        if (duration >= 0) entry.Ending = Timer.KZRAWait(duration, realtime, () => End(entry));
        UpdateTimeScale();
        return entry;
    }

    public static void RemoveTimeEntries(object? identifier)
    {
        foreach (TimeEntry entry in FindTimeEntries(identifier)) Remove(entry);
        UpdateTimeScale();
    }

    /// <summary>Entries without an identifier are never found.</summary>
    public static TimeEntry[] FindTimeEntries(object? identifier) =>
        identifier == null ? [] : [.. TimeEntries.Where(entry => identifier.Equals(entry.identifier))];

    private static void Remove(TimeEntry entry)
    {
        if (!TimeEntries.Remove(entry)) return;
        entry.Ending?.Stop();
        entry.onRemove?.Invoke();
    }

    private static void End(TimeEntry entry)
    {
        Remove(entry);
        UpdateTimeScale();
    }

    private static void UpdateTimeScale()
    {
        FrameTime.Scale = TimeScale;
        // Fixed steps keep their length in real time.
        FrameTime.FixedStep = TimeScale * FrameTime.DefaultFixedStep;
    }
}
