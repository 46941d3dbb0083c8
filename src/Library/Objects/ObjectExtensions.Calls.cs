using System.Collections;
using Engine;

namespace KZRA.Core;

public static partial class ObjectExtensions
{
    /// <summary>Calls back after some seconds, unless the component's object goes inactive before.</summary>
    public static Routine? KZRAWait(this SceneComponent c, float seconds, bool realtime = false, Action? onComplete = null) =>
        c.KZRAWait(realtime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds), onComplete);

    /// <summary>Calls back when the wait is over, unless the component's object goes inactive before.</summary>
    /// <param name="yield">What a routine can yield; null for the next frame.</param>
    public static Routine? KZRAWait(this SceneComponent c, object? yield, Action? onComplete = null) =>
        c.StartRoutine(Extensions.After(yield, onComplete));

    /// <summary>Calls at once, then after every interval, while the component's object stays active.</summary>
    /// <param name="call">Takes the seconds since the start and those since the last call.</param>
    /// <param name="duration">When it ends; never, if not positive.</param>
    /// <param name="interval">Every frame, if not positive.</param>
    /// <param name="doneCall">Called at the end in place of <paramref name="call"/>.</param>
    public static Routine? KZRARepeatCall(
        this SceneComponent c, Action<float, float> call, float duration = -1, float interval = 0, bool realtime = false,
        Action? doneCall = null) =>
        c.StartRoutine(RepeatCallRoutine(call, duration, interval, realtime, doneCall));

    private static IEnumerator RepeatCallRoutine(Action<float, float> call, float duration, float interval, bool realtime, Action? doneCall)
    {
        float elapsed = 0, step = 0;
        while (true)
        {
            call(elapsed, step);
            if (interval <= 0) yield return null;
            else yield return realtime ? Wait.RealSeconds(interval) : Wait.Seconds(interval);

            step = Math.Max(interval, realtime ? FrameTime.RealStep : FrameTime.Step);
            elapsed += step;
            if (duration > 0 && elapsed >= duration) break;
        }
        doneCall?.Invoke();
    }
}
