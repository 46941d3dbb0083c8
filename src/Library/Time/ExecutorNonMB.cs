using System.Collections;
using Engine;

/// <summary>
/// Timed work that outlives whoever asked for it. The routines belong to the host's object; when that is gone, nothing
/// starts and the calls answer null.
/// </summary>
public sealed class ExecutorNonMB(Executor mb)
{
    /// <summary>In the game's time, unless real time is wanted.</summary>
    public Routine? Delay(float delay, Action? callback, bool isRealtime = false) => mb.Delay(delay, callback, isRealtime);

    /// <inheritdoc cref="Executor.RunUpdate"/>
    public Routine? RunUpdate(Action func, float delay) => mb.RunUpdate(func, delay);

    /// <param name="condition">Asked at once, then in every frame.</param>
    public Routine? WaitUntil(Func<bool> condition, Action? callback) => mb.WaitUntil(condition, callback);

    /// <inheritdoc cref="Executor.ScheduleRepeat(Action{float}, float, bool)"/>
    public Routine? ScheduleRepeat(Action<float> func, float period, bool realtime) => mb.ScheduleRepeat(func, period, realtime);

    public Routine? StartCoroutine(IEnumerator r) => mb.StartRoutine(r);

    public void StopCoroutine(Routine? r) => mb.StopRoutine(r);

    public Routine? WaitForNextFrame(Action? r) => mb.WaitForNextFrame(r);

    /// <param name="frames">If there are none, the call comes at once.</param>
    public Routine? WaitForFrames(int frames, Action? action) => mb.WaitForFrames(frames, action);

    /// <summary>Calls it after this frame was drawn.</summary>
    public Routine? WaitForEndOfFrame(Action? action) => mb.WaitForEndOfFrame(action);
}
