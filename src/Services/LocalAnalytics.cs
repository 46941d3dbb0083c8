using Engine;
using Varrow;

namespace Services;

/// <summary>Stands for a party that analyses what players do. Nothing leaves this computer: the events only show in the log.</summary>
internal sealed class LocalAnalytics(Analytics.ClientFlags flag, Moods moods) : IAnalyticsKit
{
    public string DeviceId => Device.Id;

    public Task<bool> Start() => moods.Answer($"analytics/{flag}", static () => true);

    public void SetUser(string id) => Write("user", id);

    public void Track(string name, IReadOnlyDictionary<string, object?> values) =>
        Write(name, string.Join(", ", values.Select(static value => $"{value.Key}={value.Value}")));

    private void Write(string name, string values) => Log.Info($"[{flag}] {name} {values}");
}
