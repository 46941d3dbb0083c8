using System.Diagnostics;

namespace Engine;

/// <summary>What a frame spends its time on, for those who look for the cause of long ones.</summary>
public static class FrameParts
{
    private static readonly Dictionary<string, double> Seconds = [];
    private static long _last;

    /// <summary>Whether frames are measured at all. Nothing is noted while this is off.</summary>
    public static bool AreNoted { get; set; }

    /// <summary>The time since the last part belongs to this one.</summary>
    public static void Note(string part)
    {
        if (!AreNoted) return;
        long now = Stopwatch.GetTimestamp();
        Seconds[part] = Seconds.GetValueOrDefault(part) + Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
    }

    public static void Begin()
    {
        Seconds.Clear();
        _last = Stopwatch.GetTimestamp();
    }

    /// <summary>The parts that took a millisecond or more, the longest first.</summary>
    public static string Tell() => string.Join(", ",
        from part in Seconds where part.Value >= 0.001 orderby part.Value descending select $"{part.Key} {part.Value * 1000:0}");
}
