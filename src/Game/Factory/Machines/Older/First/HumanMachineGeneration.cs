using System.Collections;
using Brackwen.PackageFeature;
using Engine;
using KZRA.Core;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeature_Old;

/// <summary>Two people carry a log by its ends to wooden animals that hold it, work on it with their tools, and carry away what has become of it.</summary>
public abstract class HumanMachineGeneration : MachineGeneration
{
    /// <summary>The two people, each at an end of the place where the log comes in.</summary>
    [Needed] public WorkerAvatar worker1 = null!, worker2 = null!;
    [Needed] public Transform workingBase = null!, inport = null!, outport = null!;

    private Vector3[] _ends = [];

    protected WorkerAvatar[] Workers { get; private set; } = [];

    /// <summary>The direction in which the log lies.</summary>
    protected Vector3 Along => Transform.Forward;

    protected override void Initialize()
    {
        Workers = [worker1, worker2];
        _ends = [.. Workers.Select(who => who.Transform.Position - inport.Position)];
    }

    /// <summary>Lets both carry the log somewhere, holding it by its ends.</summary>
    protected IEnumerator Carry(HandledPackage log, Transform from, Transform to, float seconds)
    {
        log.PutInto(Transform);
        foreach (WorkerAvatar who in Workers) who.AnimateToState("male_bring_wood_pose");
        yield return Over(seconds, part =>
        {
            Vector3 place = Vector3.Lerp(from.Position, to.Position, part) with { Y = Transform.Position.Y };
            log.Transform.Position = place + Vector3.Up * workingBase.LocalPosition.Y;
            for (int i = 0; i < 2; i++)
            {
                Workers[i].Transform.Position = place + _ends[i];
                Workers[i].Transform.Forward = -_ends[i];
            }
        });
        foreach (WorkerAvatar who in Workers) who.AnimateToState("male_idle");
    }

    /// <summary>Sends both to the ends of a log, wherever it is.</summary>
    protected IEnumerator GoToEnds(Transform place, float seconds) => GoTo(seconds, place.Position.Flat() + _ends[0], place.Position.Flat() + _ends[1]);

    /// <summary>Lets both go somewhere and look at each other there.</summary>
    protected IEnumerator GoTo(float seconds, params Vector3[] places)
    {
        Vector3[] starts = [.. Workers.Select(static who => who.Transform.Position)];
        for (int i = 0; i < 2; i++)
        {
            places[i].Y = starts[i].Y;
            Workers[i].AnimateToState("male_walk");
            if (places[i] != starts[i]) RotateWorker(Workers[i].Transform, places[i] - starts[i], seconds * 0.2f);
        }
        yield return Over(seconds, part =>
        {
            for (int i = 0; i < 2; i++) Workers[i].Transform.Position = Vector3.Lerp(starts[i], places[i], part);
        });
        for (int i = 0; i < 2; i++)
        {
            Workers[i].AnimateToState("male_idle");
            Workers[i].Transform.Forward = places[1 - i] - places[i];
        }
    }
}

/// <summary>Two people each shave one half of a log, from its end to the middle. Then they carry the log away together, or saw it in two.</summary>
public sealed class PeelingMachineGen_01 : HumanMachineGeneration
{
    /// <summary>How far each of them stands from the middle of the log.</summary>
    public float distanceToLog = 3.5f;

    /// <summary>The two carry the log away together, instead of sawing it and taking half each.</summary>
    public bool NoCutting = true;

    /// <summary>The saw between the two people, and the places where they carry their halves. Only needed if they cut the log.</summary>
    public Transform? saw, arms1, arms2;

    public DesignerEvent? startFX, stopFX;

    protected override void Initialize()
    {
        base.Initialize();
        saw.OrNull()?.Object.Active = false;
    }

    protected override void OnModelShown(View model) =>
        (model as PeelingLog)?.SetBlendindMode(PeelingLog.BlendMode.FROM_TWO_END);

    protected override IEnumerator Work(HandledPackage log)
    {
        float duration = GetDuration();
        if (log.Progress < 1)
        {
            yield return Carry(log, inport, workingBase, duration * 0.15f);
            yield return Peel(log, duration * (NoCutting ? 0.48f : 0.36f));
            if (NoCutting) yield return GoToEnds(workingBase, duration * 0.1f);
            else yield return SawInTwo(log, duration * 0.22f);
        }
        if (!NoCutting)
        {
            yield return Ship(log, duration * 0.12f);
            yield return GoToEnds(inport, duration * 0.15f);
            yield break;
        }
        HandledPackage product = SpawnOutputPackage(log);
        yield return Carry(product, workingBase, outport, duration * 0.12f);
        yield return RequestDstStorage(product, log);
        yield return GoToEnds(inport, duration * 0.15f);
    }

    private IEnumerator Peel(HandledPackage log, float seconds)
    {
        Vector3 middle = workingBase.Position.Flat(), side = Transform.Right * distanceToLog, end = Along * (log.Package.Size.Z / 2);
        yield return GoTo(seconds * 0.15f, middle + side - end, middle - side + end);
        foreach (WorkerAvatar who in Workers)
        {
            who.ToggleAllTools(true);
            who.Transform.Forward = who == worker1 ? -side : side;
            who.AnimateToState("male_shave_wood");
        }
        startFX?.Invoke();
        yield return Over(seconds * 0.85f, part =>
        {
            log.Progress = Math.Min(part, 0.99f);
            worker1.Transform.Position = middle + side - end * (1 - part);
            worker2.Transform.Position = middle - side + end * (1 - part);
        });
        foreach (WorkerAvatar who in Workers) who.ToggleAllTools(false);
        stopFX?.Invoke();
        log.Progress = 1;
        GiveProcessGold(log);
    }

    private IEnumerator SawInTwo(HandledPackage log, float seconds)
    {
        Vector3 middle = workingBase.Position, side = Transform.Right * distanceToLog;
        yield return GoTo(seconds * 0.25f, middle + side, middle - side);
        worker1.AnimateToState("male_saw+");
        worker2.AnimateToState("male_saw-");
        saw!.Object.Active = true;
        startFX?.Invoke();
        yield return Over(seconds * 0.75f, part =>
            saw.Position = middle + Transform.Right * (0.5f * MathF.Sin(6 * MathF.Tau * part)) + Vector3.Up * (log.Package.Size.Y * (0.5f - part)));
        stopFX?.Invoke();
        saw.Object.Active = false;
    }

    /// <summary>Lets each bring his half to his side of the place where products go out.</summary>
    private IEnumerator Ship(HandledPackage log, float seconds)
    {
        log.PutInto(workingBase);
        HandledPackage? first = log.Progress < HalfLeft ? SpawnHalf(log, 1) : null;
        HandledPackage second = SpawnHalf(log, -1);
        Hold(first, arms1!);
        Hold(second, arms2!);
        Vector3[] starts = [.. Workers.Select(static who => who.Transform.Position)];
        foreach (WorkerAvatar who in Workers)
        {
            who.AnimateToState("male_bring_wood_pose");
            RotateWorker(who.Transform, outport.Position - workingBase.Position, seconds * 0.2f);
        }
        yield return Over(seconds, part =>
        {
            for (int i = 0; i < 2; i++)
                Workers[i].Transform.Position = Vector3.Lerp(starts[i], (outport.Position + Along * (i == 0 ? 2 : -2)) with { Y = starts[i].Y }, part);
        });
        if (first != null)
        {
            yield return RequestDstStorage(first, null);
            log.Progress = HalfLeft;
        }
        worker1.AnimateToState("male_idle");
        yield return RequestDstStorage(second, log);

        static void Hold(HandledPackage? half, Transform arms)
        {
            half?.Transform.SetParent(arms, keepWorldPlace: false);
            half?.Transform.LocalPosition = Vector3.Zero;
        }
    }
}
