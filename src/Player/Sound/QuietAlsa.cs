using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Player;

/// <summary>Without a sound card, the sound system of Linux fills the terminal with some forty lines. One is enough.</summary>
internal static unsafe class QuietAlsa
{
    public static void Apply()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    /// <summary>Gets the parts of a message, and need not take them.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }
}
