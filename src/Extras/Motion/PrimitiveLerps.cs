using Engine;

namespace Quenlatch.Components;

/// <summary>A part of an object's place within its parent.</summary>
public enum Primitive
{
    LocalScale = 1,
    LocalEulerAngles = 10,
    LocalPosition = 20,
}

/// <summary>Makes a value of a progress that events hand over, by points on the way.</summary>
public abstract class AMultiPointPrimitiveLerp : SceneComponent
{
    /// <summary>The points, at least two, in their order.</summary>
    public List<LerpPoint> lerpPoints = [new(), new() { lerpPoint = 1, primitiveValue = 1 }];

    private int _currentSegment = -1;

    /// <summary>Counts the progress from the other end.</summary>
    [field: Authored] public bool Inversed { get; set; }

    public void ToggleInverse() => Inversed = !Inversed;

    /// <param name="t">Before the first point and behind the last it stays as it is there.</param>
    public void Lerp(float t)
    {
        if (lerpPoints.Count < 2)
        {
            Log.Error($"{this}: there must be at least 2 points, not {lerpPoints.Count}.", this);
            return;
        }
        if (Inversed) t = 1 - t;
        int segment = 0;
        while (segment < lerpPoints.Count - 2 && lerpPoints[segment + 1].lerpPoint < t) segment++;
        LerpPoint from = lerpPoints[segment], to = lerpPoints[segment + 1];
        float length = to.lerpPoint - from.lerpPoint, part = length > 0 ? Math.Clamp((t - from.lerpPoint) / length, 0, 1) : 1;
        Write(float.Lerp(from.primitiveValue, to.primitiveValue, part));
        // The last point has no way behind it, so it counts as one of its own.
        if (part == 1 && segment == lerpPoints.Count - 2) segment++;
        if (segment == _currentSegment) return;
        _currentSegment = segment;
        lerpPoints[segment].onEnter?.Invoke();
    }

    public void ResetPrimitive() => Write(lerpPoints[0].primitiveValue);

    protected abstract void Write(float value);

    public sealed class LerpPoint
    {
        /// <summary>The progress at which it lies.</summary>
        public float lerpPoint;
        public float primitiveValue;

        /// <summary>The progress has come here, or into the part of the way that begins here.</summary>
        public DesignerEvent? onEnter;
    }
}

/// <summary>Moves, turns or scales an object with a progress.</summary>
public sealed class MultiPointPrimitiveLerpMono : AMultiPointPrimitiveLerp
{
    /// <summary>If none, the object itself.</summary>
    public Transform? targetTransform;
    public Primitive primitive = Primitive.LocalScale;

    /// <summary>How much of each axis follows, 0 to 1.</summary>
    public Vector3 axis = new(0, 0, 1);

    protected override void Write(float value) => primitive.Write(targetTransform.OrNull() ?? Transform, axis, value);
}

/// <summary>Changes a value of a renderer's materials with a progress, such as its colour.</summary>
public sealed class ShaderMultiPointPrimitiveLerpMono : AMultiPointPrimitiveLerp
{
    public SceneRenderer? targetRenderer;
    public string propertyName = "color";

    /// <inheritdoc cref="MultiPointPrimitiveLerpMono.axis"/>
    public Vector4 axis;

    protected override void Write(float value)
    {
        if (!targetRenderer.Exists()) return;
        if (!targetRenderer.Values.TryGet(propertyName, out Vector4 now)
            && targetRenderer.DrawnMaterial(0)?.Values.TryGet(propertyName, out now) != true) now = new(1, 1, 1, 1);
        targetRenderer.Values.Set(propertyName, new Vector4(
            float.Lerp(now.X, value, axis.X), float.Lerp(now.Y, value, axis.Y), float.Lerp(now.Z, value, axis.Z), float.Lerp(now.W, value, axis.W)));
    }
}

/// <summary>Gives an object any place, turn or size of a range.</summary>
public sealed class PrimitiveRandomizerMono : SceneComponent
{
    /// <inheritdoc cref="MultiPointPrimitiveLerpMono.targetTransform"/>
    public Transform? targetTransform;
    public Primitive primitive = Primitive.LocalScale;

    /// <inheritdoc cref="MultiPointPrimitiveLerpMono.axis"/>
    public Vector3 axis;
    public float min, max;

    public void Randomize() => primitive.Write(targetTransform.OrNull() ?? Transform, axis, GameRandom.Range(min, max));
}

internal static class PrimitiveExtensions
{
    public static void Write(this Primitive primitive, Transform to, Vector3 axis, float value)
    {
        switch (primitive)
        {
            case Primitive.LocalScale: to.LocalScale = Blend(to.LocalScale); break;
            case Primitive.LocalEulerAngles: to.LocalEulerAngles = Blend(to.LocalEulerAngles); break;
            case Primitive.LocalPosition: to.LocalPosition = Blend(to.LocalPosition); break;
        }

        Vector3 Blend(Vector3 now) => now + Vector3.Scale(axis, Vector3.One * value - now);
    }
}
