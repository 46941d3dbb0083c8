namespace Engine;

/// <summary>What a track moves, always within the parent.</summary>
public enum TrackField { Position, Rotation, Scale }

/// <summary>A value at a time; rotations are angles in degrees.</summary>
public record struct TrackKey(float Time, Vector3 Value)
{
    public float Time = Time;
    public Vector3 Value = Value;
}

public sealed partial class Clip
{
    /// <summary>One movement of one joint.</summary>
    public sealed class Track
    {
        /// <summary>The joint, such as <c>body/arm</c>; empty for the object itself.</summary>
        public string At = "";
        public TrackField Field;
        [Body] public List<TrackKey> Keys = [];

        // One for each axis.
        private Curve[]? _curves;

        internal Transform? FindJoint(SceneObject on) => At.Length == 0 ? on.Transform : on.Transform.Find(At);

        internal Vector3 ValueAt(float time, bool isLoop)
        {
            Curve[] curves = _curves ??= [Curve(0, isLoop), Curve(1, isLoop), Curve(2, isLoop)];
            return new(curves[0].At(time), curves[1].At(time), curves[2].At(time));
        }

        private Curve Curve(int axis, bool isLoop)
        {
            Curve curve = new(Keys.Select(k => new CurveKey(k.Time, k.Value[axis])));
            return isLoop ? curve.Closed() : curve;
        }

        internal void Show(Transform joint, Vector3 value)
        {
            if (Field == TrackField.Position) joint.LocalPosition = value;
            else if (Field == TrackField.Rotation) joint.LocalRotation = Quaternion.Euler(value);
            else joint.LocalScale = value;
        }
    }
}
