using Engine;
using KZRA.Core;

namespace OstrelExtra.MonoAnim;

/// <summary>Goes to and fro between its place and another.</summary>
public sealed class Mover : AFrameAnim
{
    public enum TimeMode { SpeedBased, TimeBased }

    public enum SpeedSpace { Local, World }

    /// <summary>Where the other place is, seen from the own one.</summary>
    public Vector3 targetOffset = Vector3.Up;
    public TimeMode timeMode;

    /// <summary>In which lengths the speed counts.</summary>
    public SpeedSpace speedSpace = SpeedSpace.World;

    /// <summary>Lengths in a second.</summary>
    public float speed = 4;

    /// <summary>Seconds for one way.</summary>
    public float time = 1;

    private Vector3 _cachedPos;
    private float _t;

    /// <summary>The other place, seen from where the object stands now.</summary>
    public Vector3 TargetWorldPos
    {
        get => trans.ParentTransformPoint(trans.LocalPosition + targetOffset);
        set => targetOffset = trans.ParentInverseTransformPoint(value) - trans.LocalPosition;
    }

    protected override void Begin() => (_cachedPos, _t) = (trans.LocalPosition, 0);

    protected override void Revert() => trans.LocalPosition = _cachedPos;

    protected override void DoAnim(float step)
    {
        _t += step;
        trans.LocalPosition = _cachedPos + targetOffset * easeCurve.At(PartOfWay());
    }

    private float PartOfWay()
    {
        (float gone, float way) = timeMode == TimeMode.TimeBased ? (_t, time) : (_t * speed, Length());
        return way > 0 ? (float)MathUtils.PingPong(gone, 0, way) / way : 0;
    }

    private float Length() => (speedSpace == SpeedSpace.World ? trans.VectorToWorld(targetOffset) : targetOffset).Length;
}
