namespace Engine;

/// <summary>What can be said about every tween, in one chain. If nothing is said, it runs on the game's time in the normal step.</summary>
public static class TweenSettings
{
    public static T Delay<T>(this T tween, float seconds) where T : Tween
    {
        tween.Delay = seconds;
        return tween;
    }

    public static T Step<T>(this T tween, TweenStep step) where T : Tween
    {
        tween.Step = step;
        return tween;
    }

    /// <summary>Runs on real time, whatever the game's speed.</summary>
    public static T RealTime<T>(this T tween, bool real = true) where T : Tween
    {
        tween.IsReal = real;
        return tween;
    }

    /// <summary>Runs several times; without a number, until it is killed.</summary>
    /// <param name="times">0 counts as once.</param>
    public static T Loop<T>(this T tween, int times = -1, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        tween.Loops = times == 0 ? 1 : times;
        tween.LoopKind = kind;
        return tween;
    }

    public static T Speed<T>(this T tween, float timeScale) where T : Tween
    {
        tween.TimeScale = timeScale;
        return tween;
    }

    /// <summary>A name to find the tween by; compared by value.</summary>
    public static T Id<T>(this T tween, object id) where T : Tween
    {
        tween.Id = Tweens.Plain(id);
        return tween;
    }

    /// <summary>A pair to find the tween by, such as an object and a number.</summary>
    public static T Id<T>(this T tween, object first, object second) where T : Tween => tween.Id((first, second));

    /// <summary>Dies when this is destroyed, not when it is switched off. To what it moves, a tween is linked anyway.</summary>
    public static T Link<T>(this T tween, EngineObject to) where T : Tween
    {
        tween.Linked = to;
        return tween;
    }

    /// <summary>Is not gone when complete, but waits to run again.</summary>
    public static T Keep<T>(this T tween) where T : Tween
    {
        tween.IsKept = true;
        return tween;
    }

    // Each of these takes the place of the one set before; null leaves none.

    /// <summary>Called when the delay is over.</summary>
    public static T OnStarted<T>(this T tween, Action? call) where T : Tween
    {
        tween.Started = call;
        return tween;
    }

    /// <summary>Called after every step.</summary>
    public static T OnMoved<T>(this T tween, Action? call) where T : Tween
    {
        tween.Moved = call;
        return tween;
    }

    public static T OnCompleted<T>(this T tween, Action? call) where T : Tween
    {
        tween.Completed = call;
        return tween;
    }

    /// <summary>Called when the tween is gone: killed, or complete and not kept.</summary>
    public static T OnKilled<T>(this T tween, Action? call) where T : Tween
    {
        tween.Killed = call;
        return tween;
    }
}
