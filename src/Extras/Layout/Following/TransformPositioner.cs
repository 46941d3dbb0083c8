/*
 * Passes reads and writes on to the transform that Target names, and stores none of the numbers
 * itself. A property for one or two numbers reads the whole vector, replaces its part and writes
 * it back, so the rest is kept. World and local properties act on the same transform, so setting
 * one side shows on the other.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Offers every number of an object's place on its own, for bindings, events and clips that can set only one value.</summary>
public sealed class TransformPositioner : SceneComponent
{
    /// <summary>Moved in place of this object.</summary>
    public Transform? customTarget;

    /// <summary>
    /// Falls back to this object's own transform while there is no custom one; setting it moves
    /// nothing.
    /// </summary>
    public Transform Target { get => customTarget.OrNull() ?? Transform; set => customTarget = value; }

    // In the world

    public Vector3 Position { get => Target.Position; set => Target.Position = value; }
    public float X { get => Position.X; set => Position = Position with { X = value }; }
    public float Y { get => Position.Y; set => Position = Position with { Y = value }; }
    public float Z { get => Position.Z; set => Position = Position with { Z = value }; }
    public Vector2 PositionXY { get => (Vector2)Position; set => Position = new(value.X, value.Y, Z); }
    /// <summary>
    /// The second number of the pair is Z here, and the height stays. Setting (3, 7) at a height of
    /// 2 gives (3, 2, 7).
    /// </summary>
    public Vector2 PositionXZ { get => Position.ToTopdown(); set => Position = new(value.X, Y, value.Y); }

    public Quaternion Rotation { get => Target.Rotation; set => Target.Rotation = value; }
    public Vector3 Euler { get => Target.EulerAngles; set => Target.EulerAngles = value; }
    /// <summary>
    /// Goes through all three angles: they are read from the target, one is replaced, and the three
    /// are set together.
    /// </summary>
    public float EulerX { get => Euler.X; set => Euler = Euler with { X = value }; }
    public float EulerY { get => Euler.Y; set => Euler = Euler with { Y = value }; }
    public float EulerZ { get => Euler.Z; set => Euler = Euler with { Z = value }; }

    // Within the parent

    public Vector3 LocalPosition { get => Target.LocalPosition; set => Target.LocalPosition = value; }
    public float LocalX { get => LocalPosition.X; set => LocalPosition = LocalPosition with { X = value }; }
    public float LocalY { get => LocalPosition.Y; set => LocalPosition = LocalPosition with { Y = value }; }
    public float LocalZ { get => LocalPosition.Z; set => LocalPosition = LocalPosition with { Z = value }; }
    public Vector2 LocalPositionXY { get => (Vector2)LocalPosition; set => LocalPosition = new(value.X, value.Y, LocalZ); }
    public Vector2 LocalPositionXZ { get => LocalPosition.ToTopdown(); set => LocalPosition = new(value.X, LocalY, value.Y); }

    public Quaternion LocalRotation { get => Target.LocalRotation; set => Target.LocalRotation = value; }
    public Vector3 LocalEuler { get => Target.LocalEulerAngles; set => Target.LocalEulerAngles = value; }
    public float LocalEulerX { get => LocalEuler.X; set => LocalEuler = LocalEuler with { X = value }; }
    public float LocalEulerY { get => LocalEuler.Y; set => LocalEuler = LocalEuler with { Y = value }; }
    public float LocalEulerZ { get => LocalEuler.Z; set => LocalEuler = LocalEuler with { Z = value }; }

    /// <summary>
    /// Counts within the parent, unlike Position and Euler above.
    /// </summary>
    public Vector3 Scale { get => Target.LocalScale; set => Target.LocalScale = value; }
    public float ScaleX { get => Scale.X; set => Scale = Scale with { X = value }; }
    public float ScaleY { get => Scale.Y; set => Scale = Scale with { Y = value }; }
    public float ScaleZ { get => Scale.Z; set => Scale = Scale with { Z = value }; }
    /// <summary>
    /// Reads as the average but writes one value to all three, so writing back what was read evens
    /// out the scale: (1, 2, 3) reads as 2 and becomes (2, 2, 2).
    /// </summary>
    public float ScaleUniform { get => Scale.Average(); set => Scale = new(value, value, value); }
    /// <summary>
    /// Averages X and Y alone, and leaves Z as it is when set.
    /// </summary>
    public float ScaleUniformXY { get => ((Vector2)Scale).Average(); set => Scale = Scale with { X = value, Y = value }; }
}
