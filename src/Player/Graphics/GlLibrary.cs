using System.Runtime.InteropServices;

namespace Player.Graphics;

/// <summary>Finds OpenGL's functions in the way of each system.</summary>
internal static unsafe class GlLibrary
{
    private static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1");

    private static readonly delegate* unmanaged<byte*, nint> Ask = (delegate* unmanaged<byte*, nint>)(
        OperatingSystem.IsWindows() ? NativeLibrary.GetExport(Library, "wglGetProcAddress")
        : OperatingSystem.IsMacOS() ? 0
        : NativeLibrary.GetExport(Library, "glXGetProcAddressARB"));

    /// <summary>The address of a function, or 0.</summary>
    public static nint Find(string name)
    {
        // Skia also asks for functions of the window system, and some drivers answer with an address that crashes.
        if (!name.StartsWith("gl")) return 0;
        if (Ask != null)
        {
            nint text = Marshal.StringToCoTaskMemUTF8(name);
            nint address = Ask((byte*)text);
            Marshal.FreeCoTaskMem(text);
            // Windows answers some small numbers for "no", and keeps the oldest functions in the library itself.
            if (address is < -1 or > 3) return address;
        }
        return NativeLibrary.TryGetExport(Library, name, out nint export) ? export : 0;
    }
}
