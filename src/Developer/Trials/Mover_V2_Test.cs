using Engine;

namespace OstrelExtra.Pathing;

/// <summary>Sends a mover along each kind of way.</summary>
public sealed class Mover_V2_Test : SceneComponent
{
    [Needed] public Mover_V2 mover = null!;
    public Transform? to;
    public SimplePath? path;

    /// <summary>Where on the path it begins and ends, as parts of its length.</summary>
    public float pathFrom, pathTo = 1;
    public OWNodeGroup? nodeGroup;
    public OWNode? targetNode;
    public DesignerEvent onComplete = new();

    public void MoveDirect() => mover.BeginMove(new MovementDirect(mover.Transform.Position, to!.Position, mover.Transform.Up));

    public void MovePath() => mover.BeginMove(MovementSimplePath.FromToFactor(path!, pathFrom, pathTo));

    public void MoveNodes()
    {
        List<OWNode> way = [];
        if (nodeGroup?.GetNearestNode(mover.Transform.Position) is { } nearest && OWNodeUtils.FindPath(nearest, targetNode!, way))
            mover.BeginMove(new MovementNodes(way));
    }

    protected override void OnEnabled() => this.Listen(mover.OnComplete, Tell);

    private void Tell(Mover_V2 arrived) => onComplete.Invoke();
}
