using System.Numerics;
using Engine;
using RemoteConfig;
using Varrow;
using Varrow.Server;

/// <summary>Gets everything ready that the game scene needs, then opens it.</summary>
public sealed partial class Launcher : ADataProvider
{
    /// <summary>In real seconds. All services give up earlier, so something has failed of which nobody thought.</summary>
    private const float Patience = 60;

    public string gameScene = "";

    /// <summary>A scene that tries something out takes over where the game would open.</summary>
    public bool isPostLauncherForTest;

    /// <summary>What the makers can change from afar.</summary>
    public RemoteConfigHub? remoteConfigHub;

    /// <summary>Says that the game can't start, and offers to leave it.</summary>
    public SceneObject? failurePrompt;

    /// <summary>Asks how to go on when saves are lost.</summary>
    public AlertPopup? damageQuestion;

    private SceneLoad? _sceneLoad;
    private float _stuckFor;
    private bool _isActivated, _isTooOld;

    public LoadingFlag Current { get; private set; }

    /// <summary>How much of what the game needs is loaded, from 0 to 1.</summary>
    public float Progress => (float)Count(Current & LoadingFlag.Required) / Count(LoadingFlag.Required);

    protected override void OnStarted()
    {
        LoadUIStatics.RequestMainLoadDisplay(LoadUIStatics.LauncherToGameSceneMainLoadRequester);
        Begin().Forget();
    }

    protected override void OnUpdate()
    {
        bool isWaiting = !_isActivated && LauncherPopupController.Instance is not { Container.Current: not null };
        _stuckFor = isWaiting ? _stuckFor + FrameTime.RealStep : 0;
        if (_stuckFor > Patience) failurePrompt.OrNull()?.Active = true;
    }

    protected override void OnDestroyed() => TimeController.Instance.Changed -= HandleTime;

    private static int Count(LoadingFlag flags) => BitOperations.PopCount((uint)flags);

    /// <summary>Starts the services: at once those that need no other.</summary>
    private async Task Begin()
    {
        Api.Initialize();
        if (AssetInitializer.Current is { } assets) Start(InitiationStep.Assets, assets.InitAssets, LoadingFlag.InitAssets);
        else Add(LoadingFlag.InitAssets);
        InitiationTracker.Instance.StartStep(InitiationStep.TimeSync);
        TimeController.Instance.Changed += HandleTime;
        TimeController.Instance.Synchronize();
        HelpshiftHelper.Instance.Setup();
        Start(InitiationStep.CheckVersion, CheckVersion, LoadingFlag.VersionCheck);

        await Reach(LoadingFlag.Bootstrapped);
        Start(InitiationStep.Consents, ConsentsController.Initialize, LoadingFlag.Consents);
        if (remoteConfigHub != null) Start(InitiationStep.RemoteConfig, remoteConfigHub.Init, LoadingFlag.RemoteConfig);
        else Add(LoadingFlag.RemoteConfig);
        PrepareSplitTests().Forget();

        await Reach(LoadingFlag.TimeSynced);
        await MainThread.Until(static () => Api.Initialized);
        InitiationTracker.Instance.StartStep(InitiationStep.ClientServer);
        SignIn();
    }

    private void Start(InitiationStep step, Action<Action?> start, LoadingFlag flag)
    {
        InitiationTracker.Instance.StartStep(step);
        start(() =>
        {
            InitiationTracker.Instance.CompleteStep(step, InitiationStepResult.Success);
            Add(flag);
        });
    }

    /// <summary>Wired to the bootstrap's event.</summary>
    public void OnBootstrapped() => Add(LoadingFlag.Bootstrapped);

    private void CheckVersion(Action? done) => ForceUpdaterHelper.Validate(() => (Current | LoadingFlag.VersionCheck).HasFlag(LoadingFlag.Required), isTooOld =>
    {
        _isTooOld = isTooOld;
        done?.Invoke();
    });

    private Task Reach(LoadingFlag flag) => MainThread.Until(() => Current.HasFlag(flag));

    private void Add(LoadingFlag flag)
    {
        Current |= flag;
        _stuckFor = 0;
        if (!this.Exists()) return;
        TriggerChangedAll();
        if (Current.HasFlag(LoadingFlag.InitAssets)) BeginLoad();
        if (_isActivated || !Current.HasFlag(LoadingFlag.Required)) return;
        _isActivated = true;
        if (!_isTooOld) Activate();
        else LauncherPopupController.Instance?.Show<UpdatePopup>(data: new UpdatePopup.Data { onBypass = Activate });
    }

    private void BeginLoad()
    {
        if (_sceneLoad != null || isPostLauncherForTest) return;
        _sceneLoad = Scenes.LoadInBackground(gameScene);
        _sceneLoad.MayActivate = false;
    }

    private void Activate()
    {
        if (isPostLauncherForTest)
        {
            TestEnvironmentStatics.TriggerLauncherCompleted(this);
            return;
        }
        InitiationTracker.Instance.StartStep(InitiationStep.SwitchGameScene);
        Open(_sceneLoad!).Forget();
    }

    /// <summary>Opens the game scene when the player has answered all questions.</summary>
    private static async Task Open(SceneLoad load)
    {
        await MainThread.Until(static () => LauncherPopupController.Instance is not { Container.Current: not null });
        load.MayActivate = true;
    }
}
