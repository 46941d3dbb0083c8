using System.Diagnostics;
using Engine;
using Varrow;

/// <summary>Takes the time of every step of the start.</summary>
public sealed class InitiationTracker
{
    [RunState] private static InitiationTracker? _instance;

    private readonly long _appLaunchTime = Stopwatch.GetTimestamp();
    private readonly Dictionary<InitiationStep, long> _stepStartTime = [];

    private InitiationTracker() { }

    public static InitiationTracker Instance => _instance ??= new();

    public bool HasStarted(InitiationStep step) => _stepStartTime.ContainsKey(step);

    public void StartStep(InitiationStep step)
    {
        if (!_stepStartTime.TryAdd(step, Stopwatch.GetTimestamp()))
            Logger.Error<InitiationTracker>($"Step {step.StepName} already started. Can not start again");
    }

    public void CompleteStep(InitiationStep step, InitiationStepResult result)
    {
        if (!_stepStartTime.TryGetValue(step, out long start))
        {
            Logger.Error<InitiationTracker>($"Step {step.StepName} not started. Can not complete");
            return;
        }
        double stepTime = Stopwatch.GetElapsedTime(start).TotalSeconds, fromLaunch = Stopwatch.GetElapsedTime(_appLaunchTime).TotalSeconds;
        Logger.Log<InitiationTracker>("Step {0} complete stepTime={1:0.###}, timeFromLaunch={2:0.###}, result={3}",
            step.StepName, stepTime, fromLaunch, result.ResultString);
        Report(step, stepTime, fromLaunch, result).Forget();
    }

    /// <summary>Reports a step as soon as somebody will hear of it.</summary>
    private static async Task Report(InitiationStep step, double stepTime, double fromLaunch, InitiationStepResult result)
    {
        await MainThread.Until(static () => Analytics.IsListening);
        Analytics.OnInitiationStep(step.StepName, stepTime, fromLaunch, result.ResultString);
    }
}

/// <summary>A part of the start whose time is taken.</summary>
public sealed class InitiationStep(string stepName)
{
    public static readonly InitiationStep API = new(nameof(API));
    public static readonly InitiationStep Assets = new(nameof(Assets));
    public static readonly InitiationStep Consents = new(nameof(Consents));
    public static readonly InitiationStep RemoteConfig = new(nameof(RemoteConfig));
    public static readonly InitiationStep Store = new(nameof(Store));
    public static readonly InitiationStep TimeSync = new(nameof(TimeSync));
    public static readonly InitiationStep SplitTest = new(nameof(SplitTest));
    public static readonly InitiationStep WaitBootstrap = new(nameof(WaitBootstrap));
    public static readonly InitiationStep ClientServer = new(nameof(ClientServer));
    public static readonly InitiationStep CheckVersion = new(nameof(CheckVersion));
    public static readonly InitiationStep SwitchGameScene = new(nameof(SwitchGameScene));
    public static readonly InitiationStep SwitchGameScene_UniverseInit = new(nameof(SwitchGameScene_UniverseInit));
    public static readonly InitiationStep SwitchGameScene_SpawnUIs = new(nameof(SwitchGameScene_SpawnUIs));
    public static readonly InitiationStep SwitchGameScene_SpawnWorld = new(nameof(SwitchGameScene_SpawnWorld));
    public static readonly InitiationStep SwitchGameScene_PostInit = new(nameof(SwitchGameScene_PostInit));
    public static readonly InitiationStep Bootstrap_Mediation = new(nameof(Bootstrap_Mediation));
    public static readonly InitiationStep Bootstrap_EarlyAppsflyer = new(nameof(Bootstrap_EarlyAppsflyer));
    public static readonly InitiationStep Bootstrap_Analytics = new(nameof(Bootstrap_Analytics));
    public static readonly InitiationStep MeridelSDKInit = new(nameof(MeridelSDKInit));

    public string StepName => stepName;
}

public sealed class InitiationStepResult(string resultString)
{
    public static readonly InitiationStepResult Success = new(nameof(Success));
    public static readonly InitiationStepResult Skip = new(nameof(Skip));
    public static readonly InitiationStepResult AccountDeleted = new(nameof(AccountDeleted));

    public string ResultString => resultString;
}
