namespace Engine;

/// <summary>What only the program around the game can do.</summary>
public interface IDeviceHost
{
    string Clipboard { get; set; }

    /// <summary>Shows a question until it is answered.</summary>
    void Show(DeviceDialog dialog);

    /// <summary>Opens a web page.</summary>
    void Open(Uri address);
}

/// <summary>A question of the device itself, in front of the game.</summary>
public sealed class DeviceDialog
{
    internal DeviceDialog(string title, string text, string[] buttons, Action<int> answered) =>
        (Title, Text, Buttons, _answered) = (title, text, buttons, answered);

    private Action<int>? _answered;

    public string Title { get; }
    public string Text { get; }

    /// <summary>One to three.</summary>
    public IReadOnlyList<string> Buttons { get; }

    /// <summary>Presses a button by its place; only the first answer counts.</summary>
    [DeclaredOnly]
    public void Answer(int button) => _answered = null;
}
