using System.Collections;
using Engine;
using OstrelExtra.Pathing;

/// <summary>Somebody who works at the workshop, and now and then goes for a rest or lends a hand elsewhere.</summary>
public sealed class ConstructionSiteWorker : SceneComponent
{
    private const float Speed = 7, FirstRest = 0.5f;

    /// <summary>How long they work at a stretch: the least and the most.</summary>
    public Vector2 workingTimeRange = new(8, 20);

    [Needed] public WorkerAvatar avatar = null!;

    /// <summary>The ways around the place. Those of its nodes with a <see cref="NodeTarget"/> are worth a visit.</summary>
    public OWNodeGroup path = null!;

    private readonly List<OWNode> _spots = [];
    private NodeMover? _mover;
    private OWNode? _home;
    private Vector3 _workingPlace;
    private Quaternion _workingTurn;

    /// <summary>Where they are or go, so nobody else does.</summary>
    private NodeTarget? _visited;

    protected override void OnStarted()
    {
        (_workingPlace, _workingTurn) = (Transform.Position, Transform.Rotation);
        _home = path.GetNearestNode(_workingPlace);
        _mover = Object.Add<NodeMover>();
        (_mover.moveSpeed, _mover.passThrough) = (Speed, true);
        avatar.SetAnimationWalkSpeed(Speed);
        StartRoutine(Live());
    }

    protected override void OnEnabled()
    {
        if (_mover == null) return;
        // Whatever they were doing is over.
        _mover.Stop();
        TakePlace();
        StartRoutine(Live());
    }

    protected override void OnDisabled() => Leave();

    private IEnumerator Live()
    {
        if (GameRandom.Range(0, 2) == 0) yield return Wait.Seconds(FirstRest);
        else yield return Work();
        while (true)
        {
            if (ChooseSpot() is { } spot)
            {
                yield return Walk(_home!);
                yield return Walk(spot);
                _mover!.MatchTargetForward(spot.Transform);
                yield return _visited!.idle ? Rest() : Work();
                Leave();
                yield return Walk(_home!);
                _mover.MoveTo(_workingPlace);
                yield return _mover.WaitUntilDoneMoving();
                TakePlace();
            }
            yield return Work();
        }
    }

    private Wait Work()
    {
        avatar.AnimateToState("build_high");
        return Wait.Seconds(GameRandom.Range(workingTimeRange.X, workingTimeRange.Y));
    }

    private Wait Rest()
    {
        avatar.AnimateToState("idle");
        return Wait.Seconds(GameRandom.Range(2f, 5f));
    }

    private Wait Walk(OWNode to)
    {
        avatar.AnimateToState("walk");
        _mover!.MoveNodes(_mover.LastAt ?? _home!, to);
        return _mover.WaitUntilDoneMoving();
    }

    private void TakePlace()
    {
        (Transform.Position, Transform.Rotation) = (_workingPlace, _workingTurn);
        _mover!.ClearLastAt();
        _mover.MatchTargetForward(Transform);
    }

    /// <summary>One that is free and can be reached.</summary>
    private OWNode? ChooseSpot()
    {
        _spots.Clear();
        foreach (OWNode node in path.Nodes)
            if (node.Object.ActiveInScene && node.Get<NodeTarget>() is { visitor: null, IsSpot: true } && NodeMoverUtils.FindPath(_home!, node, null))
                _spots.Add(node);
        if (_spots.Count == 0) return null;
        OWNode chosen = _spots[GameRandom.Range(0, _spots.Count)];
        _visited = chosen.Get<NodeTarget>();
        _visited!.visitor = this;
        return chosen;
    }

    private void Leave()
    {
        _visited?.visitor = null;
        _visited = null;
    }
}
