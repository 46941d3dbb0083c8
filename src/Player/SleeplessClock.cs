using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Player;

/// <summary>Goes on while the computer sleeps. A <see cref="Stopwatch"/> only does so on Windows.</summary>
internal sealed unsafe partial class SleeplessClock
{
    /// <summary>The system's number for a clock that also counts sleep.</summary>
    private static readonly int Kind = OperatingSystem.IsMacOS() ? 6 : 7;

    /// <summary>Its number for a clock that only goes on while the calling thread works.</summary>
    private static readonly int WorkKind = OperatingSystem.IsMacOS() ? 16 : 3;

    private readonly double _start = Now;

    /// <summary>Since it was made.</summary>
    public double Seconds => Now - _start;

    /// <summary>The seconds that the calling thread has worked; Windows doesn't tell.</summary>
    public static double Worked => OperatingSystem.IsWindows() ? 0 : Read(WorkKind);

    private static double Now => OperatingSystem.IsWindows() ? (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency : Read(Kind);

    private static double Read(int kind)
    {
        Moment now;
        _ = GetTime(kind, &now);
        return now.Seconds + now.Nanoseconds / 1e9;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds, Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int kind, Moment* now);
}
