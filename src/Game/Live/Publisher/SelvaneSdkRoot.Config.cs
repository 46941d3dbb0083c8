using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace Selvane.Sdk;

// What the makers have set from afar.
public sealed partial class SelvaneSdkRoot
{
    private const string TestsMark = "_ab_";

    private string? _toldConfig;

    /// <summary>Called for each configuration that takes effect. Whoever can't read it fails with a <see cref="JsonException"/>; then it does not.</summary>
    public Action<string, ConfigLoadType>? OnConfigLoaded { get; set; }

    /// <summary>The text in effect; null before the first.</summary>
    public string? Config => _configLoader.Config;

    /// <summary>Asks for the configuration. Without an answer, the one in effect stays.</summary>
    public async Task RequestConfig()
    {
        // The publisher can be told of a configuration only in a session.
        await MainThread.Until(() => IsInitialized || !AppKnowledge.MaySend);
        await _configLoader.RequestConfig();
        if (_network == null || Config == _toldConfig) return;
        _toldConfig = Config;
        try
        {
            TrackConfigEvent();
        }
        catch (Exception exception) when (exception is JsonException or FormatException)
        {
            Logger.LogError($"The configuration does not say what it is: {exception.GetType().Name}");
        }
    }

    [GeneratedRegex("[0-9a-fA-F]{8}-[0-9a-fA-F]{4}-[0-9a-fA-F]{4}-[0-9a-fA-F]{4}-[0-9a-fA-F]{12}")]
    private static partial Regex Uuid();

    /// <summary>However it is laid out.</summary>
    private static string ConvertConfigToMD5(string json) =>
        Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(string.Concat(json.Where(static letter => letter is not (' ' or '\t' or '\n' or '\r'))))));

    private static JsonElements.ConfigStub? ReadConfig(string? text) =>
        string.IsNullOrEmpty(text) ? null : JsonSerializer.Deserialize<JsonElements.ConfigStub>(text);

    private void TrackConfigEvent()
    {
        if (ReadConfig(Config) is not { } config) return;
        AppKnowledge.ConfigCalver = config.calver;
        string? blocks = ReadConfig(_configLoader.DefaultConfig)?.blocks?.GetRawText();
        Track(() => EventFactory.GetConfigCalverEvent(blocks == null ? "" : ConvertConfigToMD5(blocks)));
        if (AppKnowledge.ConfigLoadType == ConfigLoadType.Downloaded) TrackABTest(config.calver ?? "");
    }

    /// <summary>The version names the tests that the player takes part in.</summary>
    private void TrackABTest(string calver)
    {
        int start = calver.LastIndexOf(TestsMark, StringComparison.Ordinal);
        if (start < 0 || !Uuid().IsMatch(calver)) return;
        byte[] tests = Convert.FromBase64String(calver[(start + TestsMark.Length)..]);
        foreach (JsonElements.AbTestElement test in JsonSerializer.Deserialize<JsonElements.AbTests>(tests)?.ab_tests ?? [])
            Track(() => EventFactory.GetABTestEvent(test));
    }
}
