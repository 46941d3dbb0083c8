namespace Varrow;

/// <summary>Counts how the game is played: names and numbers, nothing else.</summary>
public sealed class GAAnalytics(IAnalyticsKit kit) : AbstractAnalytics(kit.Start)
{
    public override void LogEvent(string name, float? value, Dictionary<string, string> data) =>
        Send(() => kit.Track(name, new Dictionary<string, object?> { ["value"] = value ?? 1 }));
}
