namespace Engine;

/// <summary>What only the program around the game can do.</summary>
public interface IDeviceHost
{
    string Clipboard { get; set; }

    /// <summary>Shows a question until someone calls <see cref="DeviceDialog.Answer"/>.</summary>
    void Show(DeviceDialog dialog);

    /// <summary>Opens a page of the web.</summary>
    void Open(Uri page);
}
