using System.Collections;
using Engine;

namespace Quenlatch.Core;

/// <summary>
/// Calls that come later, in the game's time. They end with the object of the component that starts them; on an inactive
/// one nothing starts, and the answer is null.
/// </summary>
public static partial class Utilities
{
    /// <param name="time">In seconds.</param>
    public static Routine? DelayAction(this SceneComponent behaviour, float time, Action? action) => behaviour.Delay(time, action);

    public static void DoInNextFrame(this SceneComponent behaviour, Action? action) => behaviour.WaitForNextFrame(action);

    /// <summary>
    /// Reports in every frame which part of the time has passed, the first time at once. The last report but one can be above
    /// 1; the last is 1.
    /// </summary>
    /// <param name="time">In seconds.</param>
    public static Routine? ProgressInTime(this SceneComponent behaviour, float time, Action<float>? action, Action? onCompleted = null) =>
        behaviour.StartRoutine(Progress(time, action, onCompleted));

    private static IEnumerator Progress(float time, Action<float>? action, Action? onCompleted)
    {
        for (float t = 0; t < time;)
        {
            t += FrameTime.Step;
            action?.Invoke(t / time);
            yield return null;
        }
        action?.Invoke(1);
        onCompleted?.Invoke();
    }
}
