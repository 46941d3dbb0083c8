using Engine;
using Varrow;

namespace Services;

/// <summary>Stands for a party that analyses what players do. Nothing leaves this computer: the events only show in the log.</summary>
public sealed class LocalAnalytics(Analytics.ClientFlags flag) : AbstractAnalytics
{
    public override Analytics.ClientFlags Flag => flag;

    public override bool Ready => true;

    public override void Initialize() { }

    public override void LogEvent(string name, IReadOnlyDictionary<string, string>? data) =>
        Log.Info($"[{flag}] {name} {string.Join(", ", (data ?? new Dictionary<string, string>()).Select(static pair => $"{pair.Key}={pair.Value}"))}");
}
