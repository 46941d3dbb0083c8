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

    /// <summary>Windows would want a program of its own for them.</summary>
    public bool ShowsNotices => !OperatingSystem.IsWindows();

    public void Show(DeviceDialog dialog) => DialogPanel.Show(dialog);

    /// <summary>As other programs of the desktop do. Where it knows no notices, nobody is called.</summary>
    public void Show(DeviceNotice notice)
    {
        string[] call = OperatingSystem.IsMacOS()
            ? ["osascript", "-e", "on run told", "-e", "display notification (item 1 of told) with title \"Sawmill\"", "-e", "end run", notice.Text]
            : ["notify-send", "--app-name=Sawmill", $"--icon={ContentFolder.PlaceOf("pictures/icon.png")}", "--", "Sawmill", notice.Text];
        Start(new(call[0], call[1..]), static why => Log.Info($"There are no notices on this desktop: {why}"));
    }

    public void Open(Uri page) => Start(new(page.AbsoluteUri) { UseShellExecute = true }, why => Log.Warning($"No browser opens {page}. {why}"));

    private static void Start(ProcessStartInfo program, Action<string> tellFailure)
    {
        try
        {
            Process.Start(program)?.Dispose();
        }
        catch (Win32Exception exception)
        {
            tellFailure(exception.Message);
        }
    }
}
