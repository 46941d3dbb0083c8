using Engine;
using Selvane.Sdk.Exceptions;
using Selvane.Sdk.Extensions;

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
public sealed class SelvaneSdkRoot
{
    private const string SavedKey = "publisher-config";

    /// <summary>In seconds, for each address.</summary>
    private const float TimeLimit = 5;

    public SelvaneSdkRoot()
    {
        LoadTimeTracker.TrackSelvaneSdkRootInitTime();
        ApplicationCallbackListener = new SceneObject(nameof(SelvaneSdkRoot)).Add<ApplicationCallbackListener>();
        AppKnowledge = new(this);
    }

    public LoadTimeTracker LoadTimeTracker { get; } = new();

    public ApplicationCallbackListener ApplicationCallbackListener { get; }

    public AppKnowledge AppKnowledge { get; }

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
        string token = new Token(SelvaneSDKSettings.Instance.ApplicationSecretProd, useDate: false).ToString();
        LoadTimeTracker.TrackConfigRequest();
        foreach (string address in NetworkEndpoints.Instance.ConfigUris)
        {
            using WebRequest request = WebRequest.Get(address);
            request.TimeLimit = TimeLimit;
            request.SetHeader("token", token);
            try
            {
                Config = (await request).Text;
                LoadTimeTracker.TrackConfigReceived();
                return ConfigLoadType.Downloaded;
            }
            catch (Exception exception) when (exception is TimeoutException or WebRequestException or WebRequestNotAuthorizedException)
            {
                // The log has it already; the next address may answer.
            }
        }
        return Preferences.Has(SavedKey) ? ConfigLoadType.Saved : ConfigLoadType.Default;
    }

    /// <summary>What came last could not be read: back to what was saved before.</summary>
    public void Restore(string defaultConfig) => Config = Preferences.GetText(SavedKey, defaultConfig);

    /// <summary>Only what could be read: a broken one would come back at every start.</summary>
    public void Keep() => Preferences.SetText(SavedKey, Config);
}
