using Engine;

namespace Selvane.Sdk;

/// <summary>How the publisher's client came by a configuration.</summary>
public enum ConfigLoadType
{
    Downloaded = 0,
    Default = 1,
    Saved = 2,
    Reuse = 3,
    None = 4,
}

/// <summary>The publisher's client: fetches what the makers have set from afar, and keeps it for times without a network.</summary>
public sealed class SelvaneSdkRoot(string configAddress)
{
    private const string SavedKey = "publisher-config";

    /// <summary>In seconds.</summary>
    private const float TimeLimit = 5;

    /// <summary>The text that came last, by whatever way.</summary>
    public string Config { get; private set; } = "";

    public bool IsInitialized { get; private set; }

    public void Start(string defaultConfig)
    {
        Config = Preferences.GetText(SavedKey, defaultConfig);
        IsInitialized = true;
    }

    /// <summary>Without an answer, what was saved before goes on being used.</summary>
    public async Task<ConfigLoadType> RequestConfig()
    {
        if (configAddress == "") return ConfigLoadType.Default;
        using WebRequest request = WebRequest.Get(configAddress);
        request.TimeLimit = TimeLimit;
        await request.Send();
        if (request.Result != WebResult.Success) return Preferences.Has(SavedKey) ? ConfigLoadType.Saved : ConfigLoadType.Default;
        Config = request.Text;
        return ConfigLoadType.Downloaded;
    }

    /// <summary>What came last could not be read: back to what was saved before.</summary>
    public void Restore(string defaultConfig) => Config = Preferences.GetText(SavedKey, defaultConfig);

    /// <summary>Only what could be read: a broken one would come back at every start.</summary>
    public void Keep() => Preferences.SetText(SavedKey, Config);
}
