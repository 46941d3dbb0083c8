using System.Globalization;
using System.Text.Json;
using Engine;

namespace Brackwen.SplitTestV2Feature;

/// <summary>The word of the platform's own service. No start waits for it: what comes late is kept, and counts at the next one.</summary>
public sealed class FirebaseSplitTestRemoteConfig : ISplittestRemoteConfig
{
    private const string KeptKey = "platform-split-tests";

    [RunState] private static FirebaseSplitTestRemoteConfig? _instance;

    private IReadOnlyDictionary<string, string>? _values = Preferences.GetRecord<Dictionary<string, string>>(KeptKey);

    private FirebaseSplitTestRemoteConfig() => Fetch().Forget();

    /// <summary>Null where there is no such service: then it names no group.</summary>
    [field: RunState] public static ISplitTestKit? Kit { get; set; }

    public static FirebaseSplitTestRemoteConfig Instance => _instance ??= new();

    public bool Ready => Kit == null || _values != null;

    public int GetVariant(string splitTest) =>
        int.TryParse(_values?.GetValueOrDefault(splitTest), NumberStyles.Integer, CultureInfo.InvariantCulture, out int group) ? group : 0;

    public bool HasRemoteValue(string splitTest) => !string.IsNullOrEmpty(_values?.GetValueOrDefault(splitTest));

    private async Task Fetch()
    {
        if (Kit == null) return;
        try
        {
            _values = await Kit.Fetch();
            Preferences.SetText(KeptKey, JsonSerializer.Serialize(_values));
        }
        catch (IOException exception)
        {
            Logger.Log<FirebaseSplitTestRemoteConfig>("No answer: {0}", exception.Message);
        }
    }
}
