namespace Engine;

/// <summary>What can be said about every tween, in one chain. Without it: out-quad, the game's time, the normal step.</summary>
public static class TweenSettings
{
    [DeclaredOnly]
    public static T Ease<T>(this T tween, Ease ease) where T : Tween => tween;

    /// <summary>Eased by a curve from time 0 to 1; at 1 the tween stands at its end.</summary>
    [DeclaredOnly]
    public static T Ease<T>(this T tween, Curve curve) where T : Tween => tween;

    [DeclaredOnly]
    public static T Delay<T>(this T tween, float seconds) where T : Tween => tween;

    [DeclaredOnly]
    public static T Step<T>(this T tween, TweenStep step) where T : Tween => tween;

    /// <summary>Runs on real time, whatever the game's speed.</summary>
    [DeclaredOnly]
    public static T RealTime<T>(this T tween, bool real = true) where T : Tween => tween;

    /// <summary>Runs several times; without a number, until it is killed.</summary>
    [DeclaredOnly]
    public static T Loop<T>(this T tween, int times = -1, LoopKind kind = LoopKind.Restart) where T : Tween => tween;

    [DeclaredOnly]
    public static T Speed<T>(this T tween, float timeScale) where T : Tween => tween;

    /// <summary>A name to find the tween by; compared by value.</summary>
    [DeclaredOnly]
    public static T Id<T>(this T tween, object id) where T : Tween => tween;

    /// <summary>A pair to find the tween by, such as an object and a number.</summary>
    [DeclaredOnly]
    public static T Id<T>(this T tween, object first, object second) where T : Tween => tween;

    /// <summary>Dies when this is destroyed, not when it is switched off. What a tween moves is linked already.</summary>
    [DeclaredOnly]
    public static T Link<T>(this T tween, EngineObject to) where T : Tween => tween;

    /// <summary>Stays usable when complete, to be restarted.</summary>
    [DeclaredOnly]
    public static T Keep<T>(this T tween) where T : Tween => tween;

    // Each of these takes the place of the one set before.

    /// <summary>Called when the delay is over.</summary>
    [DeclaredOnly]
    public static T OnStarted<T>(this T tween, Action call) where T : Tween => tween;

    /// <summary>Called after every step.</summary>
    [DeclaredOnly]
    public static T OnMoved<T>(this T tween, Action call) where T : Tween => tween;

    [DeclaredOnly]
    public static T OnCompleted<T>(this T tween, Action call) where T : Tween => tween;

    /// <summary>Called when the tween is gone for good: killed, or complete and not kept.</summary>
    [DeclaredOnly]
    public static T OnKilled<T>(this T tween, Action call) where T : Tween => tween;
}
