using System.Collections;
using Engine;
using Quenlatch.Core;

namespace Brackwen.MachineFeature_Old;

/// <summary>A blade is set to a height, then moves through the log.</summary>
public abstract class MedievalResawMachineGenBase : MedievalMachineGeneration
{
    private Routine? _goingBack;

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
        if (log.Progress < 1) yield return Bring(log, duration);
        log.PutInto(LogContainer);
        yield return CutIntoBoards(log, (cut, cuts) => Cut(cut, cut == cuts - 1, duration / cuts));
        yield return _goingBack;
    }

    protected abstract IEnumerator Bring(HandledPackage log, float duration);

    /// <param name="duration">For all that belongs to one cut.</param>
    protected abstract IEnumerator Saw(int cut, bool isLast, float duration);

    /// <summary>Everybody gets ready for the next cut, or the next log.</summary>
    protected abstract IEnumerator GoBack(bool isLast, float duration);

    private IEnumerator Cut(int cut, bool isLast, float duration)
    {
        if (cut > 0) yield return _goingBack;
        yield return BladePlacer.LerpTo(cut, duration * 0.01f);
        startFX?.Invoke();
        yield return Saw(cut, isLast, duration);
        stopFX?.Invoke();
        _goingBack = StartRoutine(GoBack(isLast, duration));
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
