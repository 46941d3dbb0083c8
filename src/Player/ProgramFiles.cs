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
    /// Lets go of what is seldom needed: what classes and their members are called, and the library that the driver compiles shaders with where
    /// software draws. Both stay where they are until the program ends, so nothing else can have taken their place meanwhile.
    /// </summary>
    public static void Rest()
    {
        const string map = "/proc/self/maps";
        if (!File.Exists(map)) return;
        foreach (string line in File.ReadLines(map))
        {
            bool isAssembly = line.Contains(" r--s ") && line.EndsWith(".dll"), isCompiler = line.Contains(" r-xp ") && line.Contains("/libLLVM");
            if (!isAssembly && !isCompiler) continue;
            string[] ends = line[..line.IndexOf(' ')].Split('-');
            nint start = nint.Parse(ends[0], NumberStyles.HexNumber);
            _ = Advise(start, nint.Parse(ends[1], NumberStyles.HexNumber) - start, NotNeeded);
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
