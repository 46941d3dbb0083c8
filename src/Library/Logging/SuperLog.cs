using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Writes to the log with the writer's name in front, perhaps coloured.</summary>
public static class SuperLog
{
    /// <param name="logAction">Where the line goes instead of the ordinary log.</param>
    public static void Log(
        string? s, object? context = null, string? prefix = null, Color? prefixColor = null, Action<string, object?>? logAction = null)
    {
        if (!string.IsNullOrEmpty(prefix))
        {
            prefix += ": ";
            s = (prefixColor is { } color ? ColorUtils.ColoredText(prefix, color) : prefix) + s;
        }
        (logAction ?? Engine.Log.Info)(s ?? "", context);
    }

    public static void LogError(string? s, object? context = null, string? prefix = null, Color? prefixColor = null) =>
        Log(s, context, prefix, prefixColor, Engine.Log.Error);
}
