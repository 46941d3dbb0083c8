using System.Diagnostics;
using Engine;

namespace OstrelExtra;

/// <summary>Measures how long something takes, from its making on.</summary>
public sealed class QuickStopwatch(string label)
{
    private readonly long _start = Stopwatch.GetTimestamp();

    /// <summary>The whole milliseconds so far.</summary>
    /// <param name="print">Writes them to the log, too.</param>
    public long Stop(bool print = true)
    {
        long milliseconds = (long)Stopwatch.GetElapsedTime(_start).TotalMilliseconds;
        if (print) SuperLog.Log($"{label} took {milliseconds} ms", prefix: "Stopwatch", prefixColor: Color.Grey);
        return milliseconds;
    }
}
