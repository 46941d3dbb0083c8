using System.ComponentModel;
using System.Diagnostics;
using Engine;
using Raylib_cs;

namespace Player;

/// <summary>What the game asks of the desktop around its window.</summary>
internal sealed class DeviceHost : IDeviceHost
{
    public string Clipboard
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public void Show(DeviceDialog dialog) => DialogPanel.Show(dialog);

    public void Open(Uri page)
    {
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception exception)
        {
            Log.Warning($"No browser opens {page}. {exception.Message}");
        }
    }
}
