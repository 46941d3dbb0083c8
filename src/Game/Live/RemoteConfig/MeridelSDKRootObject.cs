using Engine;
using KZRA.Core.CallbackLists;
using Selvane.Sdk;
using Varrow;

/// <summary>Asks the publisher's client for the configuration at the start and every few minutes, and hands it to the game.</summary>
public sealed class MeridelSDKRootObject : SceneComponent
{
    /// <summary>Says nothing.</summary>
    internal const string DefaultConfig = """{"calver":"todo","bundle_version":"todo","blocks":[]}""";

    /// <summary>In real seconds.</summary>
    private const double FirstPause = 60, Pause = 120;

    /// <summary>A folder or an address with values for whoever tries something out; nowhere if empty.</summary>
    public string overrideAddress = "";

    private List<IMeridelSDKRemoteConfigOverrider> _remoteConfigOverriders = [];

    /// <summary>Whenever another configuration takes effect.</summary>
    public CallbackList<MeridelSDKRemoteConfig> OnRemoteConfigLoaded { get; set; } = new();

    [field: RunState] public static MeridelSDKRootObject? Instance { get; private set; }

    /// <summary>Null before the first one.</summary>
    public MeridelSDKRemoteConfig? RemoteConfig { get; private set; }

    public SelvaneSdkRoot? Root { get; private set; }

    /// <summary>Waits for the first configuration, then hands on that one and each that takes its place. What can't be read changes nothing.</summary>
    public static async Task FollowRemoteConfig(Action<MeridelSDKRemoteConfig> reload)
    {
        await MainThread.Until(static () => Instance?.RemoteConfig != null);
        Reload(Instance!.RemoteConfig!);
        Instance.OnRemoteConfigLoaded += Reload;

        void Reload(MeridelSDKRemoteConfig config)
        {
            try
            {
                reload(config);
            }
            catch (Exception exception) when (exception is FormatException or System.Text.Json.JsonException)
            {
                Logger.Error<MeridelSDKRootObject>("{0}: {1}", reload.Target, exception.Message);
            }
        }
    }

    public void Initialize()
    {
        InitiationTracker.Instance.StartStep(InitiationStep.MeridelSDKInit);
        Root = new() { OnConfigLoaded = Publish };
        if (overrideAddress != "") _remoteConfigOverriders = [new MeridelSDKRemoteConfigQXVGitOverrider(overrideAddress)];
        InitiationTracker.Instance.CompleteStep(InitiationStep.MeridelSDKInit, InitiationStepResult.Success);
        KeepRequesting(Root).Forget();
        TellAttribution(Root).Forget();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Object.KeepAcrossScenes();
    }

    private static async Task TellAttribution(SelvaneSdkRoot root)
    {
        await MainThread.Until(static () => Analytics.GetClient<AppsflyerAnalytics>() is { Conversion: not null });
        root.OnReceivedAttribution(Analytics.GetClient<AppsflyerAnalytics>()!.Conversion!);
    }

    private async Task KeepRequesting(SelvaneSdkRoot root)
    {
        await RefreshOverriders();
        root.Start(DefaultConfig).Forget();
        for (double pause = FirstPause; this.Exists(); pause = Pause)
        {
            await root.RequestConfig();
            await MainThread.RealSeconds(pause);
            if (await RefreshOverriders()) Publish(root.Config!, root.AppKnowledge.ConfigLoadType);
        }
    }

    private async Task<bool> RefreshOverriders()
    {
        bool isChanged = false;
        foreach (IMeridelSDKRemoteConfigOverrider overrider in _remoteConfigOverriders) isChanged |= await overrider.RefreshAsync();
        return isChanged;
    }

    /// <summary>Lets a configuration take effect, and tells everybody who follows it.</summary>
    internal void Publish(string config, ConfigLoadType type)
    {
        MeridelSDKRemoteConfig loaded = RemoteConfig = new(config, loadSuccess: type != ConfigLoadType.Default, _remoteConfigOverriders);
        // A listener that fails over a value must not stop the others.
        MainThread.Post(() => OnRemoteConfigLoaded.Invoke(loaded));
    }
}
