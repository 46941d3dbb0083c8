using System.Collections;
using Engine;

namespace Brackwen.MachineFeature_Old;

/// <summary>Two people draw a long saw along the log, there and back.</summary>
public abstract class TwoManSawGeneration : HumanMachineGeneration
{
    /// <summary>Lies between them while they saw.</summary>
    [Needed] public Transform saw = null!;

    /// <summary>How far each of them stands from the middle of the log.</summary>
    public float workersSpacing = 3;

    /// <summary>Lies where the middle of the log is.</summary>
    public CuttingTrace? cuttingTrace;

    public DesignerEvent? startFX, stopFX;

    protected override void Initialize()
    {
        base.Initialize();
        saw.Object.Active = false;
        cuttingTrace?.Clear();
    }

    /// <param name="height">Of the saw, above the middle of the log.</param>
    protected IEnumerator Saw(HandledPackage log, int pass, float height, float seconds)
    {
        Vector3 middle = workingBase.Position, side = Transform.Right * workersSpacing, end = Along * (log.Package.Size.Z / 2 * (pass % 2 == 0 ? 1 : -1));
        if (!saw.Object.Active) yield return GoTo(seconds * 0.15f, middle + side - end, middle - side - end);
        saw.Object.Active = true;
        worker1.AnimateToState("male_saw+");
        worker2.AnimateToState("male_saw-");
        startFX?.Invoke();
        cuttingTrace?.OnReady(log.Package);
        yield return Over(seconds * 0.85f, part =>
        {
            Vector3 place = middle + end * (2 * part - 1);
            worker1.Transform.Position = (place + side) with { Y = worker1.Transform.Position.Y };
            worker2.Transform.Position = (place - side) with { Y = worker2.Transform.Position.Y };
            saw.Position = place + Vector3.Up * height;
            cuttingTrace?.OnProgress(saw.Position);
        });
        stopFX?.Invoke();
    }

    protected void PutSawAway()
    {
        saw.Object.Active = false;
        cuttingTrace?.Clear();
        foreach (WorkerAvatar who in Workers) who.AnimateToState("male_idle");
    }
}

/// <summary>Takes one side off the log with each pass.</summary>
public sealed class SquareMillingMachineGen_01 : TwoManSawGeneration
{
    public int numBoards = 4;

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1)
        {
            log.Progress = 0;
            yield return Carry(log, inport, workingBase, duration * 0.15f);
            for (int pass = 0; pass < numBoards; pass++)
            {
                yield return Saw(log, pass, log.Package.Size.Y / 2, duration * 0.48f / numBoards);
                log.Progress = (pass + 1f) / numBoards;
            }
            GiveProcessGold(log);
            PutSawAway();
            yield return GoToEnds(workingBase, duration * 0.1f);
        }
        HandledPackage product = SpawnOutputPackage(log);
        yield return Carry(product, workingBase, outport, duration * 0.12f);
        yield return RequestDstStorage(product, log);
        yield return GoToEnds(inport, duration * 0.15f);
    }
}

/// <summary>With each pass a board is done, which leaves at once, and the saw goes deeper.</summary>
public sealed class MillingMachineGen_01 : TwoManSawGeneration
{
    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        yield return Carry(log, inport, workingBase, duration * 0.15f);
        yield return CutIntoBoards(log, (cut, cuts) => Saw(log, cut, log.Package.Size.Y * (0.5f - (cut + 1f) / (cuts + 1)), duration * 0.7f / cuts));
        PutSawAway();
        yield return GoToEnds(inport, duration * 0.15f);
    }
}
