namespace Engine;

/// <summary>The machine that the game runs on.</summary>
public static class Device
{
    /// <summary>The program around the game; without one, what it would do is only written down.</summary>
    [DeclaredOnly]
    public static IDeviceHost? Host { get; set; }

    /// <summary>Random, and the same at every start.</summary>
    [DeclaredOnly]
    public static string Id => "";

    [DeclaredOnly]
    public static string Model => "";

    /// <summary>Two letters, such as "de".</summary>
    [DeclaredOnly]
    public static string Language => "en";

    /// <summary>In megabytes.</summary>
    [DeclaredOnly]
    public static int Memory => 0;

    [DeclaredOnly]
    public static string Clipboard { get; set; } = "";

    /// <summary>The part of the screen that nothing covers.</summary>
    public static Rect SafeArea => new(0, 0, Screen.Width, Screen.Height);

    /// <summary>Asks the player something outside the game; up to three buttons, answered by their place.</summary>
    [DeclaredOnly]
    public static void Ask(string title, string text, string[] buttons, Action<int> answered) { }

    /// <summary>Opens a page of the web; false for anything else.</summary>
    [DeclaredOnly]
    public static bool Open(string address) => false;

    [DeclaredOnly]
    public static void Vibrate(float seconds) { }

    /// <summary>Shows a video over the game; here it is finished at once.</summary>
    public static void PlayVideo(string clip, Action finished) => finished();
}
