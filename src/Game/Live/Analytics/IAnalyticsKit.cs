namespace Varrow;

/// <summary>An outside party that analyses what players do, as this program reaches it.</summary>
public interface IAnalyticsKit
{
    /// <summary>What the service calls this device.</summary>
    string DeviceId { get; }

    /// <returns>False if it can't be used here.</returns>
    Task<bool> Start();

    void SetUser(string id);

    /// <summary>Sets a property that all later reports tell, those of crashes, too.</summary>
    void SetProperty(string name, string value) { }

    /// <returns>What is known of the advertisement that brought the player. Only the attribution service can tell.</returns>
    Task<IReadOnlyDictionary<string, string>> GetConversion() => Task.FromResult<IReadOnlyDictionary<string, string>>(new Dictionary<string, string>());

    void Track(string name, IReadOnlyDictionary<string, object?> values);
}
