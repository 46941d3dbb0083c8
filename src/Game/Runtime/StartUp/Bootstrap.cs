using Engine;
using Varrow;
using Varrow.Server;

/// <summary>Starts all that lives as long as the program, and hears of it when the player leaves and comes back.</summary>
public sealed class Bootstrap : SceneComponent
{
    /// <summary>In seconds: none of these services is worth a start that never ends.</summary>
    private const double TimeLimit = 10;

    static Bootstrap() => RunReset.Register(static () => Instance = null);

    public static Bootstrap? Instance { get; private set; }

    public bool Bootstrapped { get; private set; }

    protected override void OnCreated()
    {
        if (Instance.Exists()) throw new InvalidOperationException("Bootstrap is not expected to be awaken twice");
        Instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStarted() => Begin().Forget();

    protected override void OnPaused()
    {
        SessionHandler.OnApplicationPaused();
        LifecycleHelper.OnPaused();
        Analytics.OnApplicationPause();
    }

    protected override void OnResumed()
    {
        SessionHandler.OnApplicationResume();
        TimeController.Instance.OptionalSynchronize();
        LifecycleHelper.OnResumed();
        Analytics.OnApplicationResume();
    }

    private async Task Begin()
    {
        Logger.Log(nameof(Bootstrap), "Bootstrapping {0}...", Settings.VersionName);
        SessionHandler.Start();
        Localizer.Initialize();
        await Run(InitiationStep.Bootstrap_Mediation, static () => Mediation.Initialize(loadAdAfterInit: true), static () => Mediation.SdkInitialized);
        MeridelSDKRootObject.Instance?.Initialize();
        await Run(InitiationStep.Bootstrap_Analytics, static () => Analytics.Initialize(null), static () => Analytics.IsInitialized);
        Bootstrapped = true;
        EventDispatcher.Instance.Dispatch(EventType.Bootstraped, null);
    }

    private static async Task Run(InitiationStep step, Action start, Func<bool> isDone)
    {
        InitiationTracker.Instance.StartStep(step);
        start();
        bool isInTime = await MainThread.Until(isDone, TimeLimit);
        InitiationTracker.Instance.CompleteStep(step, isInTime ? InitiationStepResult.Success : InitiationStepResult.Skip);
    }
}
