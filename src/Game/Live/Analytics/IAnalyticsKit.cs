namespace Varrow;

/// <summary>An outside party that analyses what players do, as this program reaches it.</summary>
public interface IAnalyticsKit
{
    /// <summary>What it calls this device.</summary>
    string DeviceId { get; }

    /// <returns>False if it can't be used here.</returns>
    Task<bool> Start();

    void SetUser(string id);

    void Track(string name, IReadOnlyDictionary<string, object?> values);
}
