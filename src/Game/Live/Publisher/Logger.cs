/*
 * Prefixes the client's messages and passes them to the engine's log. The three public methods
 * each pair a level with an engine writer and meet in Write, which filters them.
 */
using Engine;

namespace Selvane.Sdk;

public enum SDKLogLevel
{
    None = 0,
    Error = 1,
    Warning = 2,
    Verbose = 3,
}

/// <summary>What the publisher's client tells developers; never an event, an id or the secret.</summary>
public static class Logger
{
    private static SDKLogLevel _level = SDKLogLevel.Verbose;

    static Logger() => RunReset.Register(static () => (_level, Enabled) = (SDKLogLevel.Verbose, true));

    public static bool Enabled { get; set; } = true;

    public static void SetLogLevel(SDKLogLevel level) => _level = level;

    public static void LogVerbose(string message) => Write(SDKLogLevel.Verbose, message, Log.Info);

    public static void LogWarning(string message) => Write(SDKLogLevel.Warning, message, Log.Warning);

    public static void LogError(string message) => Write(SDKLogLevel.Error, message, Log.Error);

    private static void Write(SDKLogLevel level, string message, Action<string, object?> write)
    {
        // Lower numbers are graver: at Warning (2), errors (1) and warnings pass but Verbose (3)
        // does not; None (0) stops all three.
        if (Enabled && _level >= level) write("[SelvaneSDK] " + message, null);
    }
}
