/*
 * Describes a rhythm of updates: the kind of pass, the clock and the interval. UpdateService
 * groups its members by phase, and PhaseMembers reads the interval to tell when they are due.
 * Phases are compared by reference there, so those who want to share one use a static field or
 * GetOrCreate, which searches by value.
 */
namespace Brackwen.Updating;

/// <summary>When and how often something is updated. Two of the same kind are still two.</summary>
public sealed class UpdatePhase(UpdateType updateType, bool realtime, UpdatePhase.IntervalType intervalType, float interval)
{
    public enum IntervalType
    {
        Second = 0,
        Frames = 1,
    }

    /// <summary>
    /// Static fields are set in the order of the text, so these must stay above Phases, or the list
    /// would hold null.
    /// </summary>
    public static readonly UpdatePhase Normal = EveryFrame(UpdateType.Normal);
    public static readonly UpdatePhase Late = EveryFrame(UpdateType.Late);
    public static readonly UpdatePhase Fixed = EveryFrame(UpdateType.Fixed);
    public static readonly UpdatePhase NormalRealtime = EveryFrame(UpdateType.Normal, realtime: true);
    public static readonly UpdatePhase LateRealtime = EveryFrame(UpdateType.Late, realtime: true);
    public static readonly UpdatePhase FixedRealtime = EveryFrame(UpdateType.Fixed, realtime: true);
    public static readonly UpdatePhase Normal_5Frame = new(UpdateType.Normal, false, IntervalType.Frames, 5);
    public static readonly UpdatePhase Normal_15Frame = new(UpdateType.Normal, false, IntervalType.Frames, 15);
    public static readonly UpdatePhase Normal_1s = Seconds(1);
    public static readonly UpdatePhase Normal_3s = Seconds(3);
    public static readonly UpdatePhase Normal_HalfSecond = Seconds(0.5f);
    public static readonly UpdatePhase Normal_QuarterSecond = Seconds(0.25f);
    public static readonly UpdatePhase Normal_10thSecond = Seconds(0.1f);
    public static readonly UpdatePhase Normal_15thSecond = Seconds(1 / 15f);
    public static readonly UpdatePhase Normal_30thSecond = Seconds(1 / 30f);
    public static readonly UpdatePhase Normal_60thSecond = Seconds(1 / 60f);

    /// <summary>Where <see cref="GetOrCreate"/> looks.</summary>
    public static readonly List<UpdatePhase> Phases =
    [
        Normal, Late, Fixed, NormalRealtime, LateRealtime, FixedRealtime,
        Normal_5Frame, Normal_15Frame, Normal_1s, Normal_HalfSecond, Normal_QuarterSecond, Normal_10thSecond,
    ];

    public readonly UpdateType updateType = updateType;

    /// <summary>Ignores the speed of the game.</summary>
    public readonly bool realtime = realtime;

    /// <summary>
    /// Tells which of the two intervals below counts; the other is 0.
    /// </summary>
    public readonly IntervalType intervalType = intervalType;

    /// <summary>0 is every frame.</summary>
    public readonly int intervalFrames = intervalType == IntervalType.Frames ? (int)interval : 0;

    /// <summary>
    /// With a type of Second and an interval of 0, PhaseMembers reports one interval in every pass.
    /// </summary>
    public readonly float intervalSecond = intervalType == IntervalType.Second ? interval : 0;

    /// <summary>One that everyone shares who asks for the same.</summary>
    public static UpdatePhase GetOrCreate(UpdateType updateType, bool realtime, IntervalType intervalType, float interval)
    {
        // Built before the search so that the interval takes its stored form: 5.7 frames are cut
        // to 5 and match Normal_5Frame. If a like one is found, this one is dropped.
        UpdatePhase wanted = Create(updateType, realtime, intervalType, interval);
        if (Phases.Find(wanted.IsLike) is { } phase) return phase;
        // Lets the next caller with the same wish find it.
        Phases.Add(wanted);
        return wanted;
    }

    /// <summary>Makes a phase that is shared with nobody.</summary>
    public static UpdatePhase Create(UpdateType updateType, bool realtime, IntervalType intervalType, float interval) =>
        new(updateType, realtime, intervalType, interval);

    /// <summary>
    /// Compares the stored values, as == on two phases would only tell whether they are the same
    /// object.
    /// </summary>
    private bool IsLike(UpdatePhase other) =>
        (updateType, realtime, intervalType, intervalFrames, intervalSecond)
        == (other.updateType, other.realtime, other.intervalType, other.intervalFrames, other.intervalSecond);

    /// <summary>
    /// PhaseMembers divides by at least 1, so 0 frames give a count of 1 in every pass.
    /// </summary>
    private static UpdatePhase EveryFrame(UpdateType type, bool realtime = false) => new(type, realtime, IntervalType.Frames, 0);

    /// <summary>
    /// What is left over counts on: at 0.25 seconds, a gathered 0.6 gives a count of 2, uses 0.5
    /// and keeps 0.1.
    /// </summary>
    private static UpdatePhase Seconds(float seconds) => new(UpdateType.Normal, false, IntervalType.Second, seconds);
}

/// <summary>
/// The pass that a phase belongs to: HandleUpdate skips phases of another type.
/// </summary>
public enum UpdateType
{
    Normal = 0,
    Late = 1,
    Fixed = 2,
}
