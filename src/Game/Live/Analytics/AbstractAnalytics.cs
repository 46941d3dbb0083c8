namespace Varrow;

/// <summary>A party that analyses what players do.</summary>
public abstract class AbstractAnalytics
{
    public abstract Analytics.ClientFlags Flag { get; }

    /// <summary>It can hear of events.</summary>
    public abstract bool Ready { get; }

    public abstract void Initialize();

    public abstract void LogEvent(string name, IReadOnlyDictionary<string, string>? data);
}
