using System.Diagnostics;
using Engine;

/// <summary>
/// Lines for whoever looks for a fault. They exist only in code that is compiled with DETAILED_LOG: otherwise neither the
/// calls nor their arguments run.
/// </summary>
public static partial class Logger
{
    private const string Detailed = "DETAILED_LOG";

    [Conditional(Detailed)]
    public static void _Log(string tag, string format, params object?[]? args) => Log(tag, format, args);

    [Conditional(Detailed)]
    public static void _Log<T>(string format, params object?[]? args) => Log<T>(format, args);

    [Conditional(Detailed)]
    public static void _Log<T>(EngineObject? context, string format, params object?[]? args) => Log<T>(context, format, args);

    [Conditional(Detailed)]
    public static void _Error(string tag, string format, params object?[]? args) => Error(tag, format, args);

    [Conditional(Detailed)]
    public static void _Error(EngineObject? context, string tag, string format, params object?[]? args) =>
        Error(context, tag, format, args);

    [Conditional(Detailed)]
    public static void _Error<T>(string format, params object?[]? args) => Error<T>(format, args);

    [Conditional(Detailed)]
    public static void _Error<T>(EngineObject? context, string format, params object?[]? args) => Error<T>(context, format, args);

    [Conditional(Detailed)]
    public static void _ServerLog(string tag, string format, params object?[]? args) => ServerLog(tag, format, args);

    [Conditional(Detailed)]
    public static void _ServerLog<T>(string format, params object?[]? args) => ServerLog<T>(format, args);
}
