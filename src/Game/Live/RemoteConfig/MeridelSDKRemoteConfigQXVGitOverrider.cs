using System.Globalization;
using System.Text.Json;
using Engine;
using Varrow.Server;

/// <summary>
/// Values for whoever tries something out before the publisher has it. Each is a file: "pause.int" holds the whole number for "pause".
/// </summary>
/// <param name="root">A folder, or an address where "files.txt" names the files, one a line.</param>
public sealed class MeridelSDKRemoteConfigQXVGitOverrider(string root) : IMeridelSDKRemoteConfigOverrider
{
    private const string ListName = "files.txt";

    /// <summary>How long an answer may take, in seconds, and how large it may be, in bytes.</summary>
    private const int TimeLimit = 5, SizeLimit = 1_000_000;

    private sealed record ConfigObject(string Key, string Extension, string Text, object? Value);

    private List<ConfigObject> _configObjects = [];

    private bool IsAddress => root.StartsWith("http://", StringComparison.Ordinal) || root.StartsWith("https://", StringComparison.Ordinal);

    public async Task<bool> RefreshAsync()
    {
        List<ConfigObject> found = [];
        try
        {
            foreach (string name in await List())
                if (await Read(name) is { } text && Convert(name, text) is { } config) found.Add(config);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Logger.Error<MeridelSDKRemoteConfigQXVGitOverrider>("{0}", exception.Message);
        }
        bool isChanged = !found.Select(Describe).SequenceEqual(_configObjects.Select(Describe));
        _configObjects = found;
        if (isChanged) Logger.Log<MeridelSDKRemoteConfigQXVGitOverrider>("Configs ready: {0}", string.Join(", ", found.Select(Describe)));
        return isChanged;
    }

    public bool TryGetValue(string key, out object? result)
    {
        ConfigObject? found = _configObjects.Find(config => config.Key == key);
        result = found?.Value;
        return found != null;
    }

    public IEnumerable<object?> GetAllValues(string key) =>
        _configObjects.Where(config => config.Key == key).Select(static config => config.Value);

    private async Task<IEnumerable<string>> List()
    {
        if (!IsAddress) return Directory.Exists(root) ? Directory.GetFiles(root).Select(Path.GetFileName).Order()! : [];
        string[] names = (await Read(ListName) ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return names.Where(static name => Path.GetFileName(name) == name);
    }

    private async Task<string?> Read(string name)
    {
        if (!IsAddress) return await File.ReadAllTextAsync(Path.Combine(root, name));
        using WebRequest request = WebRequest.Get($"{root.TrimEnd('/')}/{Uri.EscapeDataString(name)}");
        (request.TimeLimit, request.SizeLimit) = (TimeLimit, SizeLimit);
        await request.Send();
        if (request.Result == WebResult.Success) return request.Text;
        Logger.Error<MeridelSDKRemoteConfigQXVGitOverrider>("Error {0} {1} {2}", request.Description, request.Status, request.Error);
        return null;
    }

    /// <summary>Null for a file that holds no value.</summary>
    private static ConfigObject? Convert(string name, string text)
    {
        string extension = Path.GetExtension(name).ToLowerInvariant();
        try
        {
            return new(Path.GetFileNameWithoutExtension(name), extension, text, FileToValue(extension, text));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or JsonException)
        {
            Logger.Error<MeridelSDKRemoteConfigQXVGitOverrider>("File {0} not acceptable: {1}", name, exception.Message);
            return null;
        }
    }

    private static object? FileToValue(string extension, string text) => extension switch
    {
        ".int" => int.Parse(text, CultureInfo.InvariantCulture),
        ".float" => float.Parse(text, CultureInfo.InvariantCulture),
        ".double" => double.Parse(text, CultureInfo.InvariantCulture),
        ".bool" => bool.Parse(text),
        ".str" or ".json" => text,
        ".dict" => JsonTree.ReadObject(text),
        _ => throw new FormatException("It says of no kind of value."),
    };

    private static string Describe(ConfigObject config) => $"{config.Key}{config.Extension}={config.Text}";
}
