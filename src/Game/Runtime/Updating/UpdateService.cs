/*
 * Keeps the members of each phase and calls them when their interval is over. HandleUpdate
 * receives a pass, picks the phases that fit its type and clock, and lets Run add the time and
 * call the members. The object behind _mono is made on first need by Prepare. Focus, pause and
 * blockers decide only what IsActive says, not whether updates run. After termination
 * registrations are ignored until the service is initialized again.
 */
using System.Collections;
using Engine;
using GameFrameworkV1;

namespace Brackwen.Updating;

/// <summary>Calls features in every frame or every so often, each phase by its own measure of time.</summary>
public sealed class UpdateService : GameService, IUpdateService
{
    /// <summary>
    /// Holds the same PhaseMembers as _membersOf: the list gives a pass its order and an index to
    /// walk by, the dictionary finds a phase.
    /// </summary>
    private readonly List<PhaseMembers> _phases = [];
    private readonly Dictionary<UpdatePhase, PhaseMembers> _membersOf = [];
    private readonly HashSet<object> _activeBlockers = [];
    private BasicBool _isActive = new();
    private UpdateServiceMono? _mono;
    private bool _terminated;

    public IBool IsActive => _isActive;

    public UpdateServiceTimeScaler TimeScaler { get; private set; } = new();

    public void Register(UpdatePhase phase, IUpdatable updatable)
    {
        if (_terminated) return;
        if (!_membersOf.TryGetValue(phase, out PhaseMembers? members)) _phases.Add(_membersOf[phase] = members = new(phase));
        members.Members.Add(updatable);
        Prepare();
    }

    public void Unregister(UpdatePhase phase, IUpdatable updatable) => _membersOf.GetValueOrDefault(phase)?.Members.Remove(updatable);

    public void BlockUpdate(object blocker)
    {
        Prepare();
        // A set, so one UnblockUpdate frees a blocker that has blocked twice.
        if (_activeBlockers.Add(blocker)) RefreshActive();
    }

    public void UnblockUpdate(object blocker)
    {
        if (_activeBlockers.Remove(blocker)) RefreshActive();
    }

    public Routine? StartCoroutine(IEnumerator routine)
    {
        Prepare();
        // Null after termination, when Prepare makes no _mono.
        return _mono?.StartRoutine(routine);
    }

    public void StopCoroutine(Routine? routine) => _mono?.StopRoutine(routine);

    protected override Task DoInitializeAsync()
    {
        // Also drops blockers that came after termination, which BlockUpdate still accepts.
        Clear();
        _terminated = false;
        // Whoever kept IsActive or TimeScaler from an earlier run must fetch them again.
        _isActive = new();
        TimeScaler = new();
        return Task.CompletedTask;
    }

    protected override void DoTerminate()
    {
        // Set first, so that nobody who registers during the teardown brings _mono back.
        _terminated = true;
        TimeScaler.Dispose();
        Clear();
        _mono.OrNull()?.Object.DestroyNow();
        _mono = null;
    }

    /// <param name="engineStep">The seconds that the pass covers before they are scaled.</param>
    internal void HandleUpdate(UpdateType updateType, bool realtime, float engineStep)
    {
        // Read once, so a member that changes the scale affects the next pass, not this one.
        float step = (float)TimeScaler.Value.Value * engineStep;
        // A phase that comes in this pass begins with the next one. The service may end in it.
        for (int i = 0, count = _phases.Count; i < count && i < _phases.Count; i++)
            if (_phases[i].Phase.updateType == updateType && _phases[i].Phase.realtime == realtime) Run(_phases[i], step);
    }

    internal void RefreshActive()
    {
        // Nothing polls these, so this method must run after each change of them. Without _mono
        // the service is inactive.
        bool isActive = _mono is { AppFocused: true, AppPaused: false } && _activeBlockers.Count == 0;
        if (isActive == _isActive.Value) return;
        Logger.Log<UpdateService>("[OnOff] {0}->{1} at {2}", OnOff(!isActive), OnOff(isActive),
            GameTime.FormatPreciseDebugTime(GameplayStatics.CurrentTime));
        _isActive.SetValue(isActive);

        static string OnOff(bool on) => on ? "on" : "off";
    }

    private void Run(PhaseMembers members, float step)
    {
        // Time is added even when all members have left, as Unregister keeps the phase. Someone
        // who joins a 1-second phase late may be called sooner than a second later, with timeUsed
        // still 1.
        if (!members.Accumulate(step, out int count, out float secondsUsed, out float framesUsed)) return;
        // The values travel as an argument, so the static lambda captures nothing and needs no new
        // closure per call.
        members.Members.Call((members.Phase, step, count, secondsUsed, framesUsed), static (member, with) =>
            member.Update(with.Phase, with.step, with.count, with.secondsUsed, with.framesUsed));
    }

    private void Prepare()
    {
        if (_terminated || _mono.Exists()) return;
        _mono = UpdateServiceMono.Create(this);
        RefreshActive();
    }

    private void Clear()
    {
        // A pass that is under way skips those who are gone.
        foreach (PhaseMembers members in _phases) members.Members.Clear();
        _phases.Clear();
        _membersOf.Clear();
        _activeBlockers.Clear();
    }
}
