using System.Collections;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using Engine;
using OstrelExtra.Pathing;

/// <summary>A vehicle of the older kind: it drives from place to place, and loads or unloads one package after the other.</summary>
public abstract class ANodeVehicle : WorldSub, ITransporter
{
    [Needed] public NodeMover mover = null!;
    [Needed] public AStackStorage storage = null!;

    /// <summary>How many seconds pass between two packages.</summary>
    public float delayAtTarget = 0.3f;

    private AVehicleGroup _group = null!;
    private NodeTarget? _target;

    public bool IsSleeping { get; private set; }

    /// <summary>How long it takes for each package.</summary>
    protected abstract float LoadingTime { get; }

    /// <summary>The vehicle does not leave with half a load.</summary>
    protected virtual bool WaitsUntilFull => false;

    public void Setup(ITransporterOld data) => storage.Setup((StackStorageData)data);

    public void Begin(AVehicleGroup group, StackStorageData load, NodeTarget spawner)
    {
        _group = group;
        Setup(load);
        mover.SnapToNode(spawner.Get<OWNode>());
        mover.MatchTargetForward(spawner.Transform);
        StartRoutine(Work());
    }

    protected override void OnDestroyed() => Leave();

    private IEnumerator Work()
    {
        bool hasWaited = false;
        while (true)
        {
            if (_group.FindNextTarget(this, hasWaited) is { } target)
            {
                IsSleeping = hasWaited = false;
                yield return GoTo(target);
                while (storage.NetCount > 0 && target.Find(Storage2Action.Push) is { } goal) yield return Move(storage, goal);
                while (target.pops.Exists() && storage.CanRequest(Storage2Action.Push))
                {
                    if (target.Find(Storage2Action.Pop) is { } source) yield return Move(source, storage);
                    else if (WaitsUntilFull) yield return null;
                    else break;
                }
                continue;
            }
            if (_group.FindIdle(this) is { } idle && mover.LastAt != idle.Get<OWNode>()) yield return GoTo(idle);
            // Others may bring something to the place where it stands empty. With a load it waits there for its turn.
            else if (storage.NetCount <= 0) Leave();
            IsSleeping = !_group.CanStayAwake;
            yield return Wait.Seconds(0.5);
            hasWaited = true;
        }
    }

    private IEnumerator GoTo(NodeTarget target)
    {
        Leave();
        (_target, target.visitor) = (target, this);
        bool isThere = false;
        mover.MoveNodes(mover.LastAt!, target.Get<OWNode>()!, new() { onComplete = () => isThere = true });
        yield return Wait.Until(() => isThere);
    }

    private IEnumerator Move(AStackStorage from, AStackStorage to)
    {
        yield return from.MoveTo(to, LoadingTime);
        yield return Wait.Seconds(delayAtTarget);
    }

    private void Leave()
    {
        _target?.visitor = null;
        _target = null;
    }
}

/// <summary>Brings away whatever it finds.</summary>
public sealed class Forklift : ANodeVehicle
{
    /// <summary>How many seconds each package flies.</summary>
    public float flyDuration = 0.4f;

    protected override float LoadingTime => flyDuration;
}
