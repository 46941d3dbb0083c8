using System.Globalization;
using Varrow.Idle;

namespace Varrow;

// What most events tell besides their own values.
public static partial class Analytics
{
    private static World? MainWorld => GameplayVariables.Instance.GetUniverse()?.MainWorld;

    private static Dictionary<string, string> BasicParams() => new()
    {
        ["level"] = $"factory_{(MainWorld?.PrestigeIndex ?? 0) + 1}",
        ["timer"] = SessionHandler.TimerMilliSeconds.ToString(CultureInfo.InvariantCulture),
        ["session_id"] = SessionHandler.ID ?? "",
    };
}
