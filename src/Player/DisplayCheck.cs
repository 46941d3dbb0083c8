using System.Runtime.InteropServices;
using Player.Graphics;

namespace Player;

/// <summary>Says in one sentence what is missing, where the window library would crash.</summary>
internal static unsafe class DisplayCheck
{
    public static void Run()
    {
        if (!OperatingSystem.IsLinux()) return;
        if (!NativeLibrary.TryLoad("libGL.so.1", out _))
            throw new GraphicsException("The library libGL.so.1 is missing: install the packages libgl1 and libgl1-mesa-dri.");
        if (!NativeLibrary.TryLoad("libX11.so.6", out nint x11))
            throw new GraphicsException("The library libX11.so.6 is missing: install the package libx11-6.");
        var open = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(x11, "XOpenDisplay");
        var close = (delegate* unmanaged<nint, int>)NativeLibrary.GetExport(x11, "XCloseDisplay");
        nint display = open(null);
        if (display == 0)
            throw new GraphicsException("There is no display: start the game on a desktop, or write a picture with ./play --shot FILE.");
        close(display);
    }
}
