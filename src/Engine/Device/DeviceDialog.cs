namespace Engine;

/// <summary>A question of the device itself, in front of the game.</summary>
public sealed class DeviceDialog
{
    private readonly Action<int> _answered;

    internal DeviceDialog(string title, string text, string[] buttons, Action<int> answered)
    {
        if (buttons.Length is 0 or > 3) throw new ArgumentException($"A dialog has one to three buttons, not {buttons.Length}.");
        (Title, Text, Buttons, _answered) = (title, text, buttons, answered);
    }

    public string Title { get; }
    public string Text { get; }
    public IReadOnlyList<string> Buttons { get; }

    /// <summary>Presses a button by its place; only the first answer counts.</summary>
    public void Answer(int button)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)button, (uint)Buttons.Count);
        if (Device.Close(this)) _answered(button);
    }
}
