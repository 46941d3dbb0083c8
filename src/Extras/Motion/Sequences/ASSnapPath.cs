using Engine;
using OstrelExtra.Pathing;

namespace OstrelExtra.ActionSequence;

/// <summary>Puts a mover on a path at once.</summary>
public sealed class ASSnapPath : ActionSequencee
{
    public SimplePath? path;
    public SimplePathMover? mover;

    /// <summary>What says where on the path: the ratio, the index or the length.</summary>
    public SnapType snapType = SnapType.Ratio;

    /// <summary>0 at the start, 1 at the end.</summary>
    public float snapRatio;
    public int snapIndex;

    /// <summary>The distance from the start of the path.</summary>
    public float snapLength;

    protected override void DoBegin()
    {
        mover.OrNull()?.Stop();
        if (!mover.Exists() || !path.Exists()) return;
        ProcessedLinearPath way = path.ProcessedPath;
        float distance = snapType switch
        {
            SnapType.Ratio => way.length * snapRatio,
            SnapType.Length => snapLength,
            _ => way.points.Count == 0 ? 0 : way.points[Math.Clamp(snapIndex, 0, way.points.Count - 1)].totalDist,
        };
        distance = Math.Clamp(distance, 0, way.length);
        if (!path.GetPathPosition(distance, worldSpace: true, out Vector3 place, out Vector3 forward, out Vector3 up)) return;
        mover.SetPosition(place);
        mover.SetTargetForward(forward);
        mover.Transform.Rotation = Quaternion.LookRotation(forward, up);
    }

    protected override void PostBegin() => Finish();

    public enum SnapType { Ratio, Index, Length }
}
