using System.Text.Json;
using Engine;
using KZRA.Core.CallbackLists;
using Selvane.Sdk;

/// <summary>Asks the publisher's client for the configuration at the start and every few minutes, and hands it to the game.</summary>
public sealed class MeridelSDKRootObject : SceneComponent
{
    private const string DefaultConfig = """{"calver":"todo","bundle_version":"todo","blocks":[]}""";

    /// <summary>In real seconds.</summary>
    private const double FirstPause = 60, Pause = 120;

    /// <summary>A folder or an address with values for whoever tries something out; nowhere if empty.</summary>
    public string overrideAddress = "";

    private List<IMeridelSDKRemoteConfigOverrider> _remoteConfigOverriders = [];

    static MeridelSDKRootObject() => RunReset.Register(() => Instance = null);

    /// <summary>Whenever another configuration takes effect.</summary>
    public CallbackList<MeridelSDKRemoteConfig> OnRemoteConfigLoaded { get; set; } = new();

    public static MeridelSDKRootObject? Instance { get; private set; }

    /// <summary>Null before the first answer.</summary>
    public MeridelSDKRemoteConfig? RemoteConfig { get; private set; }

    public SelvaneSdkRoot? Root { get; private set; }

    public bool IsSDKInitialized => Root is { IsInitialized: true };

    /// <summary>Waits for the first configuration, then hands on that one and each that takes its place.</summary>
    public static async Task FollowRemoteConfig(Action<MeridelSDKRemoteConfig> reload)
    {
        await MainThread.Until(static () => Instance?.RemoteConfig != null);
        reload(Instance!.RemoteConfig!);
        Instance.OnRemoteConfigLoaded += reload;
    }

    public void Initialize()
    {
        InitiationTracker.Instance.StartStep(InitiationStep.MeridelSDKInit);
        Root = new();
        Root.Start(DefaultConfig);
        if (overrideAddress != "") _remoteConfigOverriders = [new MeridelSDKRemoteConfigQXVGitOverrider(overrideAddress)];
        InitiationTracker.Instance.CompleteStep(InitiationStep.MeridelSDKInit, InitiationStepResult.Success);
        KeepRequesting(Root).Forget();
    }

    protected override void OnCreated()
    {
        Instance = this;
        Object.KeepAcrossScenes();
    }

    private async Task KeepRequesting(SelvaneSdkRoot root)
    {
        for (double pause = FirstPause; this.Exists(); pause = Pause)
        {
            bool isOverridden = false;
            foreach (IMeridelSDKRemoteConfigOverrider overrider in _remoteConfigOverriders) isOverridden |= await overrider.RefreshAsync();
            ConfigLoadType type = await root.RequestConfig();
            // What was there before never takes the place of what is in effect.
            if (RemoteConfig == null || type == ConfigLoadType.Downloaded || isOverridden) Publish(root, type);
            await MainThread.RealSeconds(pause);
        }
    }

    private void Publish(SelvaneSdkRoot root, ConfigLoadType type)
    {
        MeridelSDKRemoteConfig config;
        try
        {
            config = new(root.Config, loadSuccess: type != ConfigLoadType.None, _remoteConfigOverriders);
            if (type == ConfigLoadType.Downloaded) root.Keep();
        }
        catch (JsonException exception)
        {
            Logger.Error<MeridelSDKRootObject>("Remote config load failed: {0}", exception.Message);
            // What was kept could be read when it came.
            root.Restore(DefaultConfig);
            if (RemoteConfig != null) return;
            config = new(type == ConfigLoadType.Downloaded ? root.Config : DefaultConfig, loadSuccess: false, _remoteConfigOverriders);
        }
        root.AppKnowledge.ConfigLoadType = type;
        RemoteConfig = config;
        OnRemoteConfigLoaded.Invoke(config);
    }
}
