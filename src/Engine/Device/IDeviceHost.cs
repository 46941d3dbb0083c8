namespace Engine;

/// <summary>What only the program around the game can do.</summary>
public interface IDeviceHost
{
    string Clipboard { get; set; }

    /// <summary>Whether the player sees notices here.</summary>
    bool ShowsNotices { get; }

    /// <summary>Shows a question until someone calls <see cref="DeviceDialog.Answer"/>.</summary>
    void Show(DeviceDialog dialog);

    /// <summary>Calls the player back to the minimised window.</summary>
    void Show(DeviceNotice notice);

    /// <summary>Opens a page of the web.</summary>
    void Open(Uri page);
}
