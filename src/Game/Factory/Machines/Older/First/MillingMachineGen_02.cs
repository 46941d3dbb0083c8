using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>A blade on a carriage is pushed along the log, a board deeper each time. The carrier goes for the next log meanwhile.</summary>
public class MillingMachineGen_02 : CarryingMachineGeneration
{
    [Needed] public WorkerAvatar pusher = null!;
    [Needed] public Transform workingBase = null!;

    /// <summary>Rolls forwards, with the blade on it.</summary>
    [Needed] public Transform carriage = null!;
    [Needed] public Transform blade = null!;
    public float slideLength = 5;

    /// <summary>Lies where the middle of the log is.</summary>
    public CuttingTrace? cuttingTrace;

    /// <summary>Where the carrier waits, where he gives the log away, and where he takes what he carries out.</summary>
    public List<Transform> path = [];

    public DesignerEvent? startSlideToTheEndEvent, slidedToTheEndEvent;

    private Vector3 _start, _pusherOffset;
    private float _bladeHome;

    protected override void Initialize()
    {
        (_start, _pusherOffset, _bladeHome) = (carriage.Position, pusher.Transform.Position - carriage.Position, blade.Position.Y);
        cuttingTrace?.Clear();
    }

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1) yield return Carry(log, path[1], duration * 0.1f);
        log.PutInto(workingBase);
        Routine? walk = StartRoutine(Walk(path[0], duration * 0.1f));
        yield return CutIntoBoards(log, (cut, cuts) => Pass(log, log.Package.Size.Y * (0.5f - (cut + 1f) / (cuts + 1)), duration * 0.88f / cuts));
        cuttingTrace?.Clear();
        yield return walk;
    }

    /// <param name="height">Of the blade, above the middle of the log.</param>
    protected IEnumerator Pass(HandledPackage log, float height, float seconds)
    {
        yield return MoveBlade(workingBase.Position.Y + height, seconds * 0.06f);
        pusher.AnimateToState("male_push_R");
        startSlideToTheEndEvent?.Invoke();
        cuttingTrace?.OnReady(log.Package);
        yield return Slide(0, 1, seconds * 0.54f, () => cuttingTrace?.OnProgress(blade.Position));
        slidedToTheEndEvent?.Invoke();
        yield return MoveBlade(_bladeHome, seconds * 0.06f);
        pusher.AnimateToState("male_push_L");
        yield return RotateWorker(pusher.Transform, -Transform.Forward, seconds * 0.02f);
        yield return Slide(1, 0, seconds * 0.3f);
        pusher.AnimateToState("male_idle");
        yield return RotateWorker(pusher.Transform, Transform.Forward, seconds * 0.02f);
    }

    private Routine? Slide(float from, float to, float seconds, Action? report = null) => Over(seconds, part =>
    {
        carriage.Position = _start + Transform.Forward * (slideLength * float.Lerp(from, to, part));
        pusher.Transform.Position = carriage.Position + _pusherOffset;
        report?.Invoke();
    });

    private Routine? MoveBlade(float height, float seconds)
    {
        float from = blade.Position.Y;
        return Over(seconds, part => blade.Position = blade.Position with { Y = float.Lerp(from, height, part) });
    }
}

/// <summary>Takes one side of the log off with each pass, and the carrier brings the beam out.</summary>
public sealed class SquareMillingMachineGen_02 : MillingMachineGen_02
{
    private const int Passes = 4;

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1)
        {
            yield return Carry(log, path[1], duration * 0.1f);
            log.PutInto(workingBase);
            for (int pass = (int)(log.Progress * Passes); pass < Passes; pass++)
            {
                yield return Pass(log, log.Package.Size.Y / 2, duration * 0.7f / Passes);
                log.Progress = (pass + 1f) / Passes;
            }
            cuttingTrace?.Clear();
            GiveProcessGold(log);
        }
        HandledPackage product = SpawnOutputPackage(log);
        yield return Carry(product, path[2], duration * 0.1f);
        yield return RequestDstStorage(product, log);
        yield return Walk(path[0], duration * 0.1f);
    }
}
