using System.Collections;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeature_Old;

/// <summary>A conveyor draws logs through a turning mouth. What comes out is sawn in two, and the halves leave one after the other.</summary>
public sealed class PeelingMachineGen_02 : MachineGeneration
{
    [Needed] public PeelingMachineConveyor carrier = null!;

    protected override void Initialize() => carrier.Rest();

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1)
        {
            yield return carrier.Draw(log, duration * 0.9f);
            GiveProcessGold(log);
        }
        if (log.Progress < HalfLeft)
        {
            yield return RequestDstStorage(SpawnHalf(log, 1), null);
            log.Progress = HalfLeft;
        }
        yield return Wait.Seconds(duration * 0.1f);
        yield return RequestDstStorage(SpawnHalf(log, -1), log);
    }
}

/// <summary>Somebody lays each log on the conveyor, and it comes out whole.</summary>
public sealed class PeelingMachineGen_02_NoCutting : CarryingMachineGeneration
{
    [Needed] public PeelingMachineConveyor carrier = null!;

    /// <summary>Where the carrier waits, and where he gives the log away.</summary>
    public List<Transform> path = [];

    protected override void Initialize() => carrier.Rest();

    protected override void OnModelShown(View model) => (model as SandingBoard)?.SetUpToSandBothFacesAtOnce();

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        Routine? walk = null;
        if (log.Progress < 1)
        {
            yield return Carry(log, path[1], duration * 0.12f);
            walk = StartRoutine(Walk(path[0], duration * 0.12f));
            yield return carrier.Draw(log, duration * 0.88f);
            GiveProcessGold(log);
        }
        yield return RequestDstStorage(SpawnOutputPackage(log), log);
        if (walk != null) yield return walk;
    }
}

/// <summary>Takes a log along, through the mouth of a peeling machine.</summary>
public sealed class PeelingMachineConveyor : SceneComponent
{
    /// <summary>Where logs lie at first and at last.</summary>
    public Vector3 start, end;

    /// <summary>Turns while a log passes.</summary>
    [Needed] public StateAnimator mouth = null!;

    public void Rest() => mouth.Speed = 0;

    public IEnumerator Draw(HandledPackage log, float seconds)
    {
        log.PutInto(Transform);
        mouth.Speed = 1;
        for (float time = 0; time < seconds; time += FrameTime.Step)
        {
            log.Transform.LocalPosition = Vector3.Lerp(start, end, time / seconds);
            log.Progress = Math.Min(time / seconds, 0.99f);
            yield return null;
        }
        log.Progress = 1;
        Rest();
    }
}
