namespace Engine;

/// <summary>What a tween does after reaching its end, if it has loops left.</summary>
public enum LoopKind
{
    /// <summary>Begins again at its start.</summary>
    Restart,
    /// <summary>Runs back and forth.</summary>
    Swing,
    /// <summary>Goes on from its end by the same way.</summary>
    Grow,
}

/// <summary>
/// Something that moves by itself for a while: <c>transform.TweenMove(to, 0.3f).Ease(Ease.OutBack).Id(this, 2)</c>.
/// It begins with the next tween step of the frame and is gone when complete, unless it is kept.
/// </summary>
public abstract class Tween
{
    /// <summary>Neither complete nor killed; also while it is delayed or paused.</summary>
    [DeclaredOnly]
    public bool IsRunning => false;

    [DeclaredOnly]
    public bool IsCompleted => false;

    public bool IsPaused { get; set; }

    /// <summary>How fast its own time runs.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>The length of one loop, without the delay.</summary>
    [DeclaredOnly]
    public float Duration => 0;

    /// <summary>The time since the delay, all loops together.</summary>
    [DeclaredOnly]
    public float Elapsed => 0;

    /// <summary>For routines: goes on when the tween is complete or killed.</summary>
    [DeclaredOnly]
    public Wait End => Wait.Frames(0);

    /// <summary>Stops where it is; it counts as killed, not as complete.</summary>
    [DeclaredOnly]
    public void Kill() { }

    /// <summary>Jumps to the end and completes inside the call.</summary>
    [DeclaredOnly]
    public void Finish() { }

    /// <summary>Goes back to the start and waits there, paused.</summary>
    [DeclaredOnly]
    public void Rewind() { }

    /// <summary>Runs once more from the start. A tween that was complete must have been kept for it.</summary>
    [DeclaredOnly]
    public void Restart(bool withDelay = true) { }

    /// <summary>A number that runs from one value to another.</summary>
    [DeclaredOnly]
    public static Tween<float> Number(float from, float to, float duration, Action<float> set) => new();

    /// <inheritdoc cref="Number(float, float, float, Action{float})"/>
    [DeclaredOnly]
    public static Tween<double> Number(double from, double to, float duration, Action<double> set) => new();

    /// <summary>Any value from where it stands when the tween begins.</summary>
    [DeclaredOnly]
    public static Tween<float> Value(Func<float> get, Action<float> set, float to, float duration) => new();

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    [DeclaredOnly]
    public static Tween<Vector2> Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float duration) => new();

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    [DeclaredOnly]
    public static Tween<Vector3> Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float duration) => new();

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    [DeclaredOnly]
    public static Tween<Color> Value(Func<Color> get, Action<Color> set, Color to, float duration) => new();

    /// <summary>Turns the shortest way.</summary>
    [DeclaredOnly]
    public static Tween<Quaternion> Value(Func<Quaternion> get, Action<Quaternion> set, Quaternion to, float duration) => new();

    /// <summary>Several tweens, one after another or side by side.</summary>
    [DeclaredOnly]
    public static Sequence Sequence() => new();
}

/// <summary>A tween between two values.</summary>
public sealed class Tween<T> : Tween where T : struct
{
    /// <summary>Starts from this value, and stands there at once, instead of where its target is when it begins.</summary>
    [DeclaredOnly]
    public Tween<T> From(T value) => this;

    /// <summary>The end is counted from the start.</summary>
    [DeclaredOnly]
    public Tween<T> Relative() => this;

    /// <summary>A new end, and a new duration if given, from the next start on.</summary>
    [DeclaredOnly]
    public Tween<T> To(T end, float? duration = null) => this;
}
