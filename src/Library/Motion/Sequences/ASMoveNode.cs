using Engine;
using KZRA.Core;
using OstrelExtra.Pathing;

namespace OstrelExtra.ActionSequence;

/// <summary>Sends a mover to a node, over the network.</summary>
public sealed class ASMoveNode : ASMoverStep<NodeMover>
{
    public OWNodeGroup? group;

    /// <summary>A mover that is not in the group appears on its node nearest to the step's own object.</summary>
    public bool repositionOnGroupIfOutside;

    /// <summary>The mover appears on any node of the group instead.</summary>
    public bool repositionRandomly;

    /// <summary>A mover that is not in the group goes straight to its nearest node first.</summary>
    public bool moveToGroup = true;
    public OWNode? targetNode;

    /// <summary>Goes to any other node of the group if there is no target.</summary>
    public bool randomNodeIfNoTarget = true;

    /// <summary>Looks where the node looks when it arrives.</summary>
    public bool faceNodeForward;

    private readonly SimpleMover.MoveParams _approach = new();
    private readonly NodeMover.MoveParams _travel = new();
    private OWNode? _entrance, _target;

    public ASMoveNode()
    {
        _approach.onComplete = Enter;
        _travel.onComplete = Arrive;
    }

    protected override void Send(NodeMover mover)
    {
        if (!group.Exists() || mover.LastAt.OrNull()?.Group == group) Travel(mover);
        else if (repositionOnGroupIfOutside)
        {
            mover.SnapToNode(repositionRandomly ? group.Nodes.GetRandom() : group.GetNearestNode(Transform.Position));
            Travel(mover);
        }
        else if (moveToGroup && group.GetNearestNode(mover.Transform.Position) is { } entrance)
        {
            _entrance = entrance;
            mover.MoveToNode(entrance, _approach);
        }
        else Finish();
    }

    private void Enter()
    {
        mover!.LastAt = _entrance;
        Travel(mover);
    }

    private void Travel(NodeMover mover)
    {
        OWNode? from = mover.LastAt.OrNull();
        _target = targetNode.OrNull() ?? (randomNodeIfNoTarget ? FindOtherThan(from) : null);
        if (_target == null || _target == from) Finish();
        else if (from == null) mover.MoveToNode(_target, _travel);
        else mover.MoveNodes(from, _target, _travel);
    }

    private OWNode? FindOtherThan(OWNode? from) => group.OrNull()?.Nodes.Where(node => node != from).GetRandom();

    private void Arrive()
    {
        mover!.LastAt = _target;
        if (faceNodeForward && _target.Exists()) mover.MatchTargetForward(_target.Transform);
        Finish();
    }
}
