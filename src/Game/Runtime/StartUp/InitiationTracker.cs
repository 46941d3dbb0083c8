using System.Diagnostics;
using Engine;
using Varrow;

/// <summary>Takes the time of every step of the start.</summary>
public sealed class InitiationTracker
{
    private static InitiationTracker? _instance;

    private readonly long _appLaunchTime = Stopwatch.GetTimestamp();
    private readonly Dictionary<InitiationStep, long> _stepStartTime = [];

    static InitiationTracker() => RunReset.Register(static () => _instance = null);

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

    /// <summary>Those who analyse it may not listen yet.</summary>
    private static async Task Report(InitiationStep step, double stepTime, double fromLaunch, InitiationStepResult result)
    {
        await MainThread.Until(static () => Analytics.IsInitialized);
        Analytics.OnInitiationStep(step.StepName, stepTime, fromLaunch, result.ResultString);
    }
}
