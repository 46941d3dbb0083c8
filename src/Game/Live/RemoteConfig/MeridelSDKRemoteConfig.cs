using System.Text.Json;
using Varrow.Server;

/// <summary>
/// What the makers have set from afar: blocks of named configurations, each with keys and values. The first one that holds a key counts.
/// </summary>
public sealed class MeridelSDKRemoteConfig
{
    private sealed record Config(string Block, string Name, Dictionary<string, object?> Values);

    private readonly List<Config> _configs = [];
    private readonly IReadOnlyList<IMeridelSDKRemoteConfigOverrider> _overriders;

    /// <param name="loadSuccess">False if loading failed, and the text is an older one.</param>
    /// <param name="overriders">Asked first for a key, whatever the name of the configuration.</param>
    /// <exception cref="JsonException">The text is no such document: it has a list of blocks, though that may be empty.</exception>
    public MeridelSDKRemoteConfig(string config, bool loadSuccess, IReadOnlyList<IMeridelSDKRemoteConfigOverrider>? overriders = null)
    {
        _overriders = overriders ?? [];
        Dictionary<string, object?> document = JsonTree.ReadObject(config) ?? throw new JsonException("The configuration is no object.");
        if (document.GetValueOrDefault("blocks") == null) throw new JsonException("The configuration has no blocks.");
        foreach (Dictionary<string, object?> block in ObjectsIn(document, "blocks"))
            foreach (Dictionary<string, object?> entry in ObjectsIn(block, "block_configs"))
                if (entry.GetValueOrDefault("json_config") is Dictionary<string, object?> values)
                    _configs.Add(new(TextIn(block, "type"), TextIn(entry, "name"), values));
        Logger.Log<MeridelSDKRemoteConfig>("Init RemoteConfig success={0}; configLength={1}", loadSuccess, config.Length);
    }

    public bool GetValue(string key, out object? result) => GetValue(null, key, out result);

    /// <summary>All values for a key, also those that an earlier configuration hides.</summary>
    public IEnumerable<object?> GetAllValues(string key) =>
        _overriders.SelectMany(overrider => overrider.GetAllValues(key))
            .Concat(_configs.Where(config => config.Values.ContainsKey(key)).Select(config => config.Values[key]));

    /// <param name="testName">Only configurations of this name are searched.</param>
    public object? GetValue(string testName, string key) => GetValue(testName, key, out object? result) ? result : null;

    public bool HasValue(string testName, string key) => GetValue(testName, key, out _);

    public IEnumerable<string> ValueDebugStrings() => _configs.SelectMany(config => config.Values,
        (config, value) => $"- Block <{config.Block}>; Config <{config.Name}>; {value.Key}={value.Value}");

    private bool GetValue(string? testName, string key, out object? result)
    {
        foreach (IMeridelSDKRemoteConfigOverrider overrider in _overriders)
            if (overrider.TryGetValue(key, out result)) return true;
        foreach (Config config in _configs)
            if ((testName == null || config.Name == testName) && config.Values.TryGetValue(key, out result)) return true;
        result = null;
        return false;
    }

    private static IEnumerable<Dictionary<string, object?>> ObjectsIn(Dictionary<string, object?> parent, string name) =>
        parent.GetValueOrDefault(name) switch
        {
            null => [],
            List<object?> list => list.OfType<Dictionary<string, object?>>(),
            _ => throw new JsonException($"\"{name}\" is no list."),
        };

    private static string TextIn(Dictionary<string, object?> parent, string name) => parent.GetValueOrDefault(name) as string ?? "";
}
