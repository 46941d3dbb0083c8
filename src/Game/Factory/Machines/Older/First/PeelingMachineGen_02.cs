using System.Collections;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeature_Old;

/// <summary>A conveyor draws logs through a turning mouth. What comes out is sawn in two, and the halves leave one after the other.</summary>
public sealed class PeelingMachineGen_02 : MachineGeneration
{
    [Needed] public PeelingMachineConveyor carrier = null!;

    /// <summary>Lies where the conveyor ends.</summary>
    [Needed] public PeelingMachineCuttingBoard cuttingBoard = null!;

    protected override void Initialize()
    {
        carrier.Rest();
        cuttingBoard.ResetToDefault();
    }

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1)
        {
            yield return carrier.Draw(log, duration * 0.6f);
            GiveProcessGold(log);
        }
        log.PutInto(cuttingBoard.Transform);
        cuttingBoard.ResetToDefault();
        bool isWhole = log.Progress < HalfLeft;
        if (isWhole) yield return cuttingBoard.Cut(duration * 0.12f);
        // Both at once: the other half lies there while the first one waits for room.
        HandledPackage? first = isWhole ? SpawnHalf(log, -1) : null;
        HandledPackage second = SpawnHalf(log, 1);
        if (first != null)
        {
            yield return cuttingBoard.ThrowOff(first, duration * 0.11f);
            yield return RequestDstStorage(first, null);
            log.Progress = HalfLeft;
        }
        yield return cuttingBoard.SlideToTheEnd(second, duration * 0.06f);
        yield return cuttingBoard.ThrowOff(second, duration * 0.11f);
        yield return RequestDstStorage(second, log);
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

/// <summary>Takes a log along, through the mouth of a peeling machine, which is in the middle of the way.</summary>
public sealed class PeelingMachineConveyor : SceneComponent
{
    /// <summary>Where logs lie at first and at last.</summary>
    public Vector3 start, end;

    /// <summary>Turns while a log passes.</summary>
    [Needed] public StateAnimator mouth = null!;

    /// <summary>Raised when the front of a log reaches the mouth, and when its end has left it.</summary>
    public DesignerEvent? OnPackageEnterMouth, OnPackageExitMouth;

    private bool _isInMouth;

    public void Rest()
    {
        mouth.Speed = 0;
        SetInMouth(false);
    }

    public IEnumerator Draw(HandledPackage log, float seconds)
    {
        log.PutInto(Transform);
        mouth.Speed = 1;
        (float way, float length) = (Vector3.Distance(start, end), log.Package.Size.Z);
        for (float time = 0; time < seconds; time += FrameTime.Step)
        {
            log.Transform.LocalPosition = Vector3.Lerp(start, end, time / seconds);
            float passed = ((time / seconds - 0.5f) * way + length / 2) / length;
            log.Progress = Math.Clamp(passed, 0, 0.99f);
            SetInMouth(passed is > 0 and < 1);
            yield return null;
        }
        log.Progress = 1;
        Rest();
    }

    private void SetInMouth(bool value)
    {
        if (_isInMouth == value) return;
        _isInMouth = value;
        (value ? OnPackageEnterMouth : OnPackageExitMouth)?.Invoke();
    }
}
