using System.Collections;
using Engine;
using Quenlatch.Core;

namespace Brackwen.MachineFeature_Old;

/// <summary>Cuts a log into boards, which leave one after the other. What is left after the last cut is a board, too.</summary>
public abstract class MedievalResawMachineGenBase : MedievalMachineGeneration
{
    protected Transform LogContainer { get; private set; } = null!;
    protected MedievalBladePlacer BladePlacer { get; private set; } = null!;

    protected override void Initialize()
    {
        base.Initialize();
        (LogContainer, BladePlacer) = (Part("log_position"), Get<MedievalBladePlacer>()!);
        BladePlacer.Setup(Part("blade"), Part("blade_spots"));
    }

    protected sealed override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        int cuts = Math.Max(Data!.ProductionModule.OutputsPerProcess - 1, 1);
        int cut = (int)MathF.Ceiling(log.Progress * cuts - 0.001f);
        if (cut < cuts) yield return Bring(log, duration);
        log.PutInto(LogContainer);
        HandledPackage? last = cut < cuts ? null : Spawn(log, cuts, cuts);
        Routine? goingBack = null;
        for (; cut < cuts; cut++)
        {
            if (goingBack != null) yield return goingBack;
            yield return BladePlacer.LerpTo(cut, duration * 0.01f / cuts);
            startFX?.Invoke();
            yield return Saw(cut, cut == cuts - 1, duration / cuts);
            stopFX?.Invoke();
            goingBack = StartRoutine(GoBack(cut == cuts - 1, duration / cuts));
            HandledPackage board = Spawn(log, cut, cuts);
            if (cut == cuts - 1) last = Spawn(log, cuts, cuts);
            yield return RequestDstStorage(board, null);
            // Not before: whoever leaves in between would lose the board.
            log.Progress = (cut + 1f) / cuts;
            GiveProcessGold(log);
        }
        yield return RequestDstStorage(last!, log);
        if (goingBack != null) yield return goingBack;
    }

    protected abstract IEnumerator Bring(HandledPackage log, float duration);

    /// <param name="duration">For all that belongs to one cut.</param>
    protected abstract IEnumerator Saw(int cut, bool isLast, float duration);

    /// <summary>Everybody gets ready for the next cut, or the next log.</summary>
    protected abstract IEnumerator GoBack(bool isLast, float duration);

    /// <param name="index">From above.</param>
    private HandledPackage Spawn(HandledPackage log, int index, int cuts)
    {
        HandledPackage board = SpawnOutputPackage(log, isLast: index == cuts);
        board.Transform.LocalPosition = Vector3.Up * (log.Package.Size.Y * (0.5f - (index + 0.5f) / (cuts + 1)));
        return board;
    }
}

/// <summary>Sets the height of a blade for each cut.</summary>
public sealed class MedievalBladePlacer : SceneComponent
{
    /// <summary>Go up and down with it.</summary>
    public List<Transform> attachments = [];

    private Transform _blade = null!, _bladeSpots = null!;
    private float _home;

    /// <param name="bladeSpots">A child for each cut is as high as that.</param>
    public void Setup(Transform blade, Transform bladeSpots) => (_blade, _bladeSpots, _home) = (blade, bladeSpots, blade.Position.Y);

    public Routine? LerpTo(int index, float duration) => Lerp(_bladeSpots.Children[Math.Min(index, _bladeSpots.Children.Count - 1)].Position.Y, duration);

    public Routine? ResetBlade(float duration) => Lerp(_home, duration);

    private Routine? Lerp(float height, float duration)
    {
        float from = _blade.Position.Y;
        return this.ProgressInTime(duration, part =>
        {
            float rise = float.Lerp(from, height, Math.Min(part, 1)) - _blade.Position.Y;
            _blade.Position += Vector3.Up * rise;
            foreach (Transform attachment in attachments) attachment.Position += Vector3.Up * rise;
        });
    }
}
