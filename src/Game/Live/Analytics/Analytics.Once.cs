using Engine;

namespace Varrow;

// What is told only once for each installation.
public static partial class Analytics
{
    public static bool HasSentEvent(string name) => Preferences.GetText("analytics_" + name) == "1";

    /// <summary>Counts as told from now on, whoever listens.</summary>
    public static void LogEventUnique(ClientFlags mask, string name, Dictionary<string, string>? data = null)
    {
        if (HasSentEvent(name)) return;
        Preferences.SetText("analytics_" + name, "1");
        LogEvent(mask, name, data);
    }
}
