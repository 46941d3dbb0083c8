using Engine;
using KZRA.Core.CallbackLists;

namespace OstrelExtra;

/// <summary>
/// Calls everyone who registered in every frame, late in it, in every fixed step or every so many seconds. Members may
/// come and go while they are called; one that fails stops nobody else.
/// </summary>
public sealed partial class Updater : SceneComponent
{
    [RunState] private static Updater? _universal;

    private readonly UpdateSet[] _sets =
    [
        new(UpdateType.Normal, false), new(UpdateType.Fixed, false), new(UpdateType.Late, false),
        new(UpdateType.Normal, true), new(UpdateType.Fixed, true), new(UpdateType.Late, true),
    ];
    private readonly List<IntervalUpdate> _intervalUpdates = [];

    /// <summary>The one host; made when it is first asked for.</summary>
    public static Updater Universal => NotExists ? _universal = CreateMono() : _universal!;

    public static bool NotExists => !_universal.Exists();

    /// <summary>Whoever is registered twice for the same kind and time is still called once.</summary>
    public static void Register(IUpdatee iu, UpdateType updateType = UpdateType.Normal, bool realtime = false)
    {
        foreach (UpdateSet set in Universal._sets)
            if (set.Serves(updateType, realtime)) set.Members.Add(iu);
    }

    public static void Unregister(IUpdatee iu, UpdateType updateType = UpdateType.Normal, bool realtime = false)
    {
        if (NotExists) return;
        foreach (UpdateSet set in _universal!._sets)
            if (set.Serves(updateType, realtime)) set.Members.Remove(iu);
    }

    public static void UnregisterAll(IUpdatee iu)
    {
        if (NotExists) return;
        foreach (UpdateSet set in _universal!._sets) set.Members.Remove(iu);
    }

    public static bool IsRegistered(IUpdatee iu)
    {
        if (NotExists) return false;
        foreach (UpdateSet set in _universal!._sets)
            if (set.Members.Contains(iu)) return true;
        return false;
    }

    /// <summary>Ticks in the next frame, then whenever the interval has passed, at most once a frame.</summary>
    /// <param name="count">After how many ticks it ends; never if negative.</param>
    public static IntervalUpdate RegisterInterval(IIntervalUpdatee? iu, float interval, int count = -1, bool realtime = false)
    {
        IntervalUpdate entry = new(iu, interval, count, realtime);
        Universal._intervalUpdates.Add(entry);
        return entry;
    }

    /// <summary>Tells its listeners every so many seconds, for the first time in the next frame: <c>Listen(Updater.Every(1), Refresh)</c>.</summary>
    public static CallbackList Every(float seconds, bool realtime = false) => new Clock(seconds, realtime);

    /// <summary>Ends all intervals of that member.</summary>
    public static void UnregisterInterval(IIntervalUpdatee iu)
    {
        if (NotExists) return;
        foreach (IntervalUpdate entry in _universal!._intervalUpdates)
            if (entry.updatee == iu) entry.MarkRemove();
    }

    public static void UnregisterInterval(IntervalUpdate entry) => entry.MarkRemove();

    protected override void OnUpdate()
    {
        UpdateAll(UpdateType.Normal, FrameTime.Step, FrameTime.RealStep);
        UpdateForInterval();
    }

    protected override void OnLateUpdate() => UpdateAll(UpdateType.Late, FrameTime.Step, FrameTime.RealStep);

    protected override void OnFixedUpdate() => UpdateAll(UpdateType.Fixed, FrameTime.FixedStep, FrameTime.RealFixedStep);

    private static Updater CreateMono()
    {
        SceneObject host = DummyMono.Create("QM_Updater", "QM_Updater").Object;
        host.KeepAcrossScenes();
        return host.Add<Updater>();
    }

    private void UpdateAll(UpdateType updateType, float step, float realStep)
    {
        foreach (UpdateSet set in _sets)
            if (set.Serves(updateType, false)) set.Update(step);
        foreach (UpdateSet set in _sets)
            if (set.Serves(updateType, true)) set.Update(realStep);
    }

    private void UpdateForInterval()
    {
        bool anyMarked = false;
        // Entries that come meanwhile wait for the next frame.
        for (int i = 0, count = _intervalUpdates.Count; i < count; i++)
        {
            IntervalUpdate entry = _intervalUpdates[i];
            if (!entry.CanContinue()) entry.MarkRemove();
            else entry.Continue(entry.realtime ? FrameTime.RealStep : FrameTime.Step);
            anyMarked |= entry.IsMarkedRemove;
        }
        if (anyMarked) _intervalUpdates.RemoveAll(static entry => entry.IsMarkedRemove);
    }
}
