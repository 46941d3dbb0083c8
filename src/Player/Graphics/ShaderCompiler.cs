using System.Globalization;
using System.Runtime.InteropServices;

namespace Player.Graphics;

/// <summary>The library that the driver compiles shaders with where software draws. To begin, it reads 20 MB of itself that it never needs again.</summary>
internal static partial class ShaderCompiler
{
    private const int NotNeeded = 4;

    /// <summary>
    /// Lets go of its code; what is needed again comes back at once, but some 50 microseconds a piece add up to a long frame. So this
    /// belongs before the loading screen, which compiles enough to bring the useful half back.
    /// </summary>
    public static void Rest()
    {
        const string map = "/proc/self/maps";
        if (!File.Exists(map)) return;
        foreach (string line in File.ReadLines(map))
        {
            if (!line.Contains("/libLLVM") || !line.Contains(" r-xp ")) continue;
            string[] ends = line[..line.IndexOf(' ')].Split('-');
            nint start = nint.Parse(ends[0], NumberStyles.HexNumber);
            _ = Advise(start, nint.Parse(ends[1], NumberStyles.HexNumber) - start, NotNeeded);
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
