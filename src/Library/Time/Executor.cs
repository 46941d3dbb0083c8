using System.Collections;
using Engine;

/// <summary>Runs timed work for everyone who has no scene object of their own.</summary>
public sealed class Executor : SceneComponent
{
    [RunState] private static Executor? _host;
    [RunState] private static ExecutorNonMB? _instance;

    /// <summary>What others call. If no scene has an executor, one is made that stays from scene to scene.</summary>
    public static ExecutorNonMB Instance
    {
        get
        {
            if (!_host.Exists())
            {
                SceneObject host = new(nameof(Executor));
                host.KeepAcrossScenes();
                host.Add<Executor>();
            }
            return _instance!;
        }
    }

    public Routine? Delay(float delay, Action? callback, bool isRealtime = false) => Extensions.Delay(this, delay, callback, isRealtime);

    /// <summary>Calls at once, then after every delay; without one in every frame.</summary>
    public Routine? RunUpdate(Action func, float delay) => StartRoutine(Repeat(func, delay, false));

    public Routine? WaitUntil(Func<bool> condition, Action? callback) => Extensions.WaitUntil(this, condition, callback);

    /// <summary>Calls at once, then after every period.</summary>
    /// <param name="func">Takes the period.</param>
    public Routine? ScheduleRepeat(Action<float> func, float period, bool realtime) =>
        StartRoutine(Repeat(() => func(period), period, realtime));

    /// <summary>Calls at 0, at every period, and last at the duration.</summary>
    /// <param name="onComplete">Called one period after the last call.</param>
    public Routine? ScheduleRepeat(Action func, float duration, float period, bool realtime, Action? onComplete)
    {
        return StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (float elapsed = 0; elapsed <= duration; elapsed += period)
            {
                func();
                yield return Pause(period, realtime);
            }
            onComplete?.Invoke();
        }
    }

    /// <summary>Calls after every delay, when the frame has been drawn.</summary>
    public Routine? RunLateUpdate(Action func, float delay)
    {
        return StartRoutine(Steps());

        IEnumerator Steps()
        {
            while (true)
            {
                yield return Wait.Seconds(delay);
                yield return Wait.FrameEnd;
                func();
            }
        }
    }

    /// <summary>Calls in every frame with the progress, from 0 to at most 1.</summary>
    public Routine? Run(Action<float> func, float duration, bool realtime, Action? onComplete)
    {
        return StartRoutine(Steps());

        IEnumerator Steps()
        {
            for (float elapsed = 0; elapsed <= duration; elapsed += realtime ? FrameTime.RealStep : FrameTime.Step)
            {
                func(duration > 0 ? elapsed / duration : 1);
                yield return null;
            }
            onComplete?.Invoke();
        }
    }

    public Routine? ExecuteOnEndFrame(Action func) => this.WaitForEndOfFrame(func);

    protected override void OnCreated()
    {
        if (_host.Exists()) return;
        _host = this;
        _instance = new(this);
    }

    private static IEnumerator Repeat(Action func, float period, bool realtime)
    {
        while (true)
        {
            func();
            yield return Pause(period, realtime);
        }
    }

    private static Wait Pause(float seconds, bool realtime) => realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
}
