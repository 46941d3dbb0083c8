using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Player;

/// <summary>
/// Memory that is used for the first time comes from Linux page by page. The start makes hundreds of megabytes of objects, and in large pages that
/// takes a fifth less.
/// </summary>
internal static unsafe partial class LargePages
{
    private const int Wanted = 14;
    private const nint Size = 2 << 20, Reach = 512 << 20;

    /// <summary>The runtime keeps room for all objects in one place, and begins at its start. Nothing else lies there.</summary>
    public static void Use()
    {
        if (!OperatingSystem.IsLinux()) return;
        object any = new();
        _ = Advise(*(nint*)Unsafe.AsPointer(ref any) & -Size, Reach, Wanted);
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
