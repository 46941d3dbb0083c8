using System.Diagnostics;

namespace Engine;

/// <summary>The clocks of the running frame; they stand still within it.</summary>
public static class FrameTime
{
    public const float DefaultFixedStep = 0.02f;
    private const float MaxScale = 50;

    private static float _nextScale = 1;
    private static double _fixedDue;

    /// <summary>When the next picture was begun, by the computer's clock and by <see cref="RealSeconds"/>. Null while no window shows any.</summary>
    private static (long Stamp, double Seconds)? _begun;

    static FrameTime() => RunReset.Register(Reset);

    /// <summary>How long the frame is in the game's time, in seconds.</summary>
    public static float Step { get; private set; }

    /// <summary>How long the frame is whatever the scale.</summary>
    public static float RealStep { get; private set; }

    /// <summary>The game's time since the start.</summary>
    public static double Seconds { get; private set; }

    /// <summary>Real time since the start, also while the program sleeps.</summary>
    public static double RealSeconds { get; private set; }

    /// <summary>Counts up from 1.</summary>
    public static int Frame { get; private set; }

    /// <summary>How fast the game's time runs, 0 to 50; holds from the next frame.</summary>
    public static float Scale { get => _nextScale; set => _nextScale = Math.Clamp(value, 0, MaxScale); }

    /// <summary>The length of a fixed step in the game's time; at 0 there are none.</summary>
    public static float FixedStep { get; set; } = DefaultFixedStep;

    /// <summary>How long a fixed step is in real time.</summary>
    public static float RealFixedStep => Step > 0 ? FixedStep * RealStep / Step : FixedStep;

    /// <param name="missed">Seconds that only the game's time makes up for.</param>
    internal static void Advance(double realSeconds, double missed = 0)
    {
        Frame++;
        RealStep = (float)realSeconds;
        RealSeconds += realSeconds;
        double step = (realSeconds + missed) * _nextScale;
        Step = (float)step;
        Seconds += step;
        _fixedDue += step;
    }

    /// <summary>What happens until <see cref="EndPicture"/> makes up for real time that has passed already.</summary>
    internal static void BeginPicture(double seconds) => _begun = (Stopwatch.GetTimestamp(), RealSeconds + seconds);

    internal static void EndPicture() => _begun = null;

    /// <summary>What <see cref="RealSeconds"/> would have been at a moment between two frames.</summary>
    /// <param name="timestamp">By <see cref="Stopwatch"/>; if left out, now.</param>
    internal static double At(long? timestamp = null) => _begun is var (stamp, seconds)
        ? seconds + ((timestamp ?? Stopwatch.GetTimestamp()) - stamp) / (double)Stopwatch.Frequency
        : RealSeconds;

    internal static void Rest(double seconds) => RealSeconds += seconds;

    internal static bool TakeFixedStep()
    {
        // Sums of steps are never exact: without the tolerance 2.7 s would lose a step.
        if (FixedStep <= 0 || _fixedDue < FixedStep - 1e-6) return false;
        _fixedDue -= FixedStep;
        return true;
    }

    private static void Reset()
    {
        _nextScale = 1;
        _fixedDue = 0;
        Step = RealStep = 0;
        Seconds = RealSeconds = 0;
        Frame = 0;
        _begun = null;
        FixedStep = DefaultFixedStep;
    }
}
