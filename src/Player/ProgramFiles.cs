using System.Globalization;
using System.Runtime.InteropServices;

namespace Player;

/// <summary>
/// Programs and libraries, as Linux has read them for the game. It would count them as memory in use for ever; what is let go and needed again
/// comes back at once, 64 KB in some 5 microseconds.
/// </summary>
internal static partial class ProgramFiles
{
    private const int NotNeeded = 4;

    /// <summary>
    /// Lets go of what is seldom needed: what classes and their members are called, code that only the start runs or that has been compiled anew since,
    /// and the library that the driver compiles shaders with where software draws. All stay where they are until the program ends, so nothing else can
    /// have taken their place meanwhile, and nobody writes to them.
    /// </summary>
    public static void Rest()
    {
        const string map = "/proc/self/maps";
        if (!File.Exists(map)) return;
        foreach (string line in File.ReadLines(map))
        {
            bool isAssembly = line.EndsWith(".dll"), isCode = line.Contains(" r-xp ");
            if (!(isAssembly && (isCode || line.Contains(" r--s ")) || isCode && line.Contains("/libLLVM"))) continue;
            string[] ends = line[..line.IndexOf(' ')].Split('-');
            nint start = nint.Parse(ends[0], NumberStyles.HexNumber);
            _ = Advise(start, nint.Parse(ends[1], NumberStyles.HexNumber) - start, NotNeeded);
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
