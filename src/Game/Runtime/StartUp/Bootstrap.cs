using Engine;
using Varrow;

/// <summary>Starts all that lives as long as the program, and hears of it when the player leaves and comes back.</summary>
public sealed class Bootstrap : SceneComponent
{
    /// <summary>In seconds, for all services together: what isn't ready by then gets ready while the player plays.</summary>
    private const double TimeLimit = 1;

    private double _end;

    [field: RunState] public static Bootstrap? Instance { get; private set; }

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
        NotificationHelper.ScheduleNotifications();
    }

    protected override void OnResumed()
    {
        SessionHandler.OnApplicationResume();
        TimeController.Instance.OptionalSynchronize();
        LifecycleHelper.OnResumed();
        Analytics.OnApplicationResume();
        NotificationHelper.ClearNotifications();
    }

    private async Task Begin()
    {
        Logger.Log(nameof(Bootstrap), "Bootstrapping {0}...", Settings.VersionString);
        Settings.Initialize();
        Localizer.Initialize();
        NotificationHelper.ClearNotifications();
        _end = FrameTime.RealSeconds + TimeLimit;
        // Whoever knows where the player comes from must hear of everything.
        await Run(InitiationStep.Bootstrap_EarlyAppsflyer, Analytics.GetClient<AppsflyerAnalytics>()?.Initialize());
        SessionHandler.Start();
        ScreenTimeExecutor.Start();
        AnalyticCMPExecutor.Start();
        await Run(InitiationStep.Bootstrap_Mediation, Mediation.Initialize());
        MeridelSDKRootObject.Instance?.Initialize();
        await Run(InitiationStep.Bootstrap_Analytics, Analytics.Initialize());
        Bootstrapped = true;
        EventDispatcher.Instance.Dispatch(EventType.Bootstraped, null);
    }

    private async Task Run(InitiationStep step, Task? starting)
    {
        InitiationTracker.Instance.StartStep(step);
        bool isDone = false;
        try
        {
            isDone = starting != null && await starting.Within(_end - FrameTime.RealSeconds);
        }
        catch (Exception exception)
        {
            Logger.Error(nameof(Bootstrap), "{0}: {1}", step.StepName, exception);
        }
        InitiationTracker.Instance.CompleteStep(step, isDone ? InitiationStepResult.Success : InitiationStepResult.Skip);
    }
}
