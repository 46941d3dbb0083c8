using System.Collections;
using Engine;

/// <summary>Calls something later, unless the component's object goes inactive before.</summary>
public static partial class Extensions
{
    public static Routine? Delay(this SceneComponent component, float delay, Action? action, bool realtime = false) =>
        component.StartRoutine(IEDalay(delay, action, realtime));

    public static Routine? WaitForNextFrame(this SceneComponent component, Action? action) =>
        component.StartRoutine(IEWaitForNextFrame(action));

    /// <param name="frames">If there are none, the call comes at once.</param>
    public static Routine? WaitForFrames(this SceneComponent component, int frames, Action? action) =>
        component.StartRoutine(IEWaitForFrames(frames, action));

    /// <summary>Calls it after this frame was drawn.</summary>
    public static Routine? WaitForEndOfFrame(this SceneComponent component, Action? action) =>
        component.StartRoutine(IEWaitForEndOfFrame(action));

    /// <param name="predicate">Asked at once, then in every frame.</param>
    public static Routine? WaitUntil(this SceneComponent component, Func<bool> predicate, Action? action) =>
        component.StartRoutine(WaitUntil(predicate, action));

    public static IEnumerator IEDalay(float delay, Action? action, bool realtime) =>
        After(realtime ? Wait.RealSeconds(delay) : Wait.Seconds(delay), action);

    public static IEnumerator IEWaitForNextFrame(Action? action) => After(null, action);

    public static IEnumerator IEWaitForFrames(int frames, Action? action) => After(Wait.Frames(frames), action);

    public static IEnumerator IEWaitForEndOfFrame(Action? action) => After(Wait.FrameEnd, action);

    public static IEnumerator WaitUntil(Func<bool> predicate, Action? action) => After(Wait.Until(predicate), action);

    internal static IEnumerator After(object? wait, Action? action)
    {
        yield return wait;
        action?.Invoke();
    }
}
