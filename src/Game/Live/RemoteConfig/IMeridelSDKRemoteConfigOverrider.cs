/// <summary>Has values that count before those of the publisher.</summary>
public interface IMeridelSDKRemoteConfigOverrider
{
    /// <summary>Reads all values anew.</summary>
    /// <returns>Whether they may have changed.</returns>
    Task<bool> RefreshAsync();

    /// <summary>The first one for the key.</summary>
    bool TryGetValue(string key, out object? result);

    IEnumerable<object?> GetAllValues(string key);
}
