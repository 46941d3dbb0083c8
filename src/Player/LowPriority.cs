using System.Runtime.InteropServices;

namespace Player;

/// <summary>Work that can wait leaves the processors to the frames. The runtime's own priorities have no effect on Linux.</summary>
internal static partial class LowPriority
{
    private const int ThisThread = 0, Nice = 4;

    /// <summary>Holds for the calling thread, and for those that it begins from now on.</summary>
    public static void Begin()
    {
        if (OperatingSystem.IsLinux()) SetPriority(ThisThread, 0, Nice);
        else Thread.CurrentThread.Priority = ThreadPriority.BelowNormal;
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int id, int nice);
}
