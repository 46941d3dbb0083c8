using Engine;

namespace Game.Tests;

internal static class Logged
{
    /// <summary>What the game has complained of in this run.</summary>
    public static IEnumerable<string> Errors => Log.Lines.Where(static line => line.Level == LogLevel.Error).Select(static line => line.Text);
}
