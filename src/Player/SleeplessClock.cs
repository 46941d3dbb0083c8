using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Player;

/// <summary>Goes on while the computer sleeps. A <see cref="Stopwatch"/> only does so on Windows.</summary>
internal sealed unsafe partial class SleeplessClock
{
    /// <summary>The system's number for a clock that also counts sleep.</summary>
    private static readonly int Kind = OperatingSystem.IsMacOS() ? 6 : 7;

    private readonly double _start = Now;

    /// <summary>Since it was made.</summary>
    public double Seconds => Now - _start;

    private static double Now
    {
        get
        {
            if (OperatingSystem.IsWindows()) return (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;
            Moment now;
            _ = GetTime(Kind, &now);
            return now.Seconds + now.Nanoseconds / 1e9;
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int kind, Moment* now);
}
