using Engine;

/// <summary>
/// The game's console lines, with the writer's name in brackets in front. The message is formatted only if arguments are
/// given, so braces in a plain one stay. From any thread.
/// </summary>
public static partial class Logger
{
    private const int LongestPiece = 1000;

    public static void Log(string tag, string format, params object?[]? args) => Info(null, Bracketed(tag), format, args);

    public static void Log(EngineObject? context, string tag, string format, params object?[]? args) =>
        Info(context, Bracketed(tag), format, args);

    public static void Log<T>(string format, params object?[]? args) => Info(null, Bracketed(NameOf<T>()), format, args);

    public static void Log<T>(EngineObject? context, string format, params object?[]? args) =>
        Info(context, Bracketed(NameOf<T>()), format, args);

    public static void Error(string tag, string format, params object?[]? args) => Complain(null, Bracketed(tag), format, args);

    public static void Error(EngineObject? context, string tag, string format, params object?[]? args) =>
        Complain(context, Bracketed(tag), format, args);

    public static void Error<T>(string format, params object?[]? args) => Complain(null, Bracketed(NameOf<T>()), format, args);

    public static void Error<T>(EngineObject? context, string format, params object?[]? args) =>
        Complain(context, Bracketed(NameOf<T>()), format, args);

    public static void ServerLog(string tag, string format, params object?[]? args) => Log("SERVER_LOG: " + tag, format, args);

    public static void ServerLog<T>(string format, params object?[]? args) => ServerLog(NameOf<T>(), format, args);

    public static void ServerLogError(string tag, string format, params object?[]? args) => Error("SERVER_LOG: " + tag, format, args);

    public static void ServerLogError<T>(string format, params object?[]? args) => ServerLogError(NameOf<T>(), format, args);

    /// <summary>Writes a line with its tag in green.</summary>
    public static void ColorLog(string tag, string format, params object?[]? args) => Info(null, Coloured("green", tag), format, args);

    /// <param name="color">A name or a hexadecimal number.</param>
    public static void ColorLog(string color, string tag, string format, params object?[]? args) =>
        Info(null, Coloured(color, tag), format, args);

    public static void ColorLog<T>(string format, params object?[]? args) => ColorLog(NameOf<T>(), format, args);

    public static void ColorLogError(string color, string tag, string format, params object?[]? args) =>
        Complain(null, Coloured(color, tag), format, args);

    /// <summary>Names the thread that writes.</summary>
    public static void ThreadLog(string format, params object?[] args)
    {
        Thread thread = Thread.CurrentThread;
        Engine.Log.Info($"[Thread {thread.ManagedThreadId} ({thread.Name})] {Formatted(format, args)}");
    }

    /// <summary>Writes a long message in pieces that any console shows whole.</summary>
    public static void _LongLog(string tag, string message)
    {
        for (int start = 0; start <= message.Length; start += LongestPiece)
            Engine.Log.Info(Bracketed(tag) + message.Substring(start, Math.Min(LongestPiece, message.Length - start)));
    }

    private static string NameOf<T>() => typeof(T).ToString();

    private static string Bracketed(string tag) => $"[{tag}] ";

    private static string Coloured(string color, string tag) => $"<color={color}>[{tag}]</color> ";

    private static void Info(EngineObject? context, string prefix, string format, object?[]? args) =>
        Engine.Log.Info(Line(prefix, format, args), context);

    private static void Complain(EngineObject? context, string prefix, string format, object?[]? args) =>
        Engine.Log.Error(Line(prefix, format, args), context);

    private static string Line(string prefix, string format, object?[]? args) =>
        args is { Length: > 0 } ? Formatted(prefix + format, args) : prefix + format;

    private static string Formatted(string format, object?[] args)
    {
        try
        {
            return string.Format(format, args);
        }
        catch (FormatException)
        {
            // A message with stray braces, such as a server's answer, must not end what was being told about.
            return format;
        }
    }
}
