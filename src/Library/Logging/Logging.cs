using System.Text;
using Engine;
using KZRA.Core.Poolings;

namespace KZRA.Core;

/// <summary>Writes to the log with a tag in front.</summary>
public static partial class Logging
{
    public static readonly Prefix DefaultGamePrefix = new("Game", Color.Green);
    public static readonly Prefix DefaultPopupPrefix = new("Popup", Color.Blue);
    public static readonly Prefix DefaultMVCPrefix = new("MVC", new(1, 0, 1));

    /// <param name="logAction">Where the line goes instead of the ordinary log.</param>
    public static void Log(string? s, object? context = null, Prefix? prefix = null, Action<string, object?>? logAction = null) =>
        (logAction ?? Engine.Log.Info)(prefix == null ? s ?? "" : Tagged(prefix, s), context);

    public static void LogError(string? s, object? context = null, Prefix? prefix = null) => Log(s, context, prefix, Engine.Log.Error);

    private static string Tagged(Prefix prefix, string? s)
    {
        StringBuilder text = StringBuilderPool.Get();
        string line = text.Append(prefix.Value).Append(' ').Append(s).ToString();
        StringBuilderPool.Release(text);
        return line;
    }
}
