namespace Engine;

/// <summary>Tweens of places, rotations and sizes.</summary>
public static class TransformTweens
{
    public static Tween<Vector3> TweenMove(this Transform transform, Vector3 to, float duration) =>
        new(Mixing.Places, () => transform.Position, p => transform.Position = p, to, duration) { Target = transform };

    public static Tween<Vector3> TweenLocalMove(this Transform transform, Vector3 to, float duration) =>
        LocalPlace(transform, Mixing.Places, to, duration);

    /// <summary>Turns the shortest way.</summary>
    public static Tween<Quaternion> TweenRotate(this Transform transform, Quaternion to, float duration) =>
        new(Mixing.Rotations, () => transform.Rotation, r => transform.Rotation = r, to, duration) { Target = transform };

    /// <inheritdoc cref="TweenRotate"/>
    public static Tween<Quaternion> TweenLocalRotate(this Transform transform, Quaternion to, float duration) =>
        new(Mixing.Rotations, () => transform.LocalRotation, r => transform.LocalRotation = r, to, duration) { Target = transform };

    public static Tween<Vector3> TweenScale(this Transform transform, Vector3 to, float duration) =>
        Size(transform, Mixing.Places, to, duration);

    public static Tween<Vector3> TweenScale(this Transform transform, float to, float duration) =>
        transform.TweenScale(Vector3.One * to, duration);

    // Hops and knocks have their own rhythm, so these are linear unless told otherwise.

    /// <summary>Moves in one or more hops.</summary>
    public static Tween<Vector3> TweenJump(this Transform transform, Vector3 to, float height, float duration, int hops = 1) =>
        new Tween<Vector3>(Hopping(height, hops), () => transform.Position, p => transform.Position = p, to,
            duration) { Target = transform }
            .Ease(Ease.Linear);

    /// <summary>Knocks the local place out by a vector; it swings back to rest. Elasticity 0 never swings to the other side.</summary>
    public static Tween<Vector3> TweenPunchPosition(this Transform transform, Vector3 by, float duration, int swings = 5,
        float elasticity = 1) =>
        LocalPlace(transform, Knocking(swings, elasticity), by, duration).Ease(Ease.Linear);

    /// <inheritdoc cref="TweenPunchPosition"/>
    public static Tween<Vector3> TweenPunchScale(this Transform transform, Vector3 by, float duration, int swings = 5,
        float elasticity = 1) =>
        Size(transform, Knocking(swings, elasticity), by, duration).Ease(Ease.Linear);

    /// <summary>Knocks the local rotation out by angles; it swings back to rest.</summary>
    public static Tween<Vector3> TweenPunchRotation(this Transform transform, Vector3 by, float duration, int swings = 5,
        float elasticity = 1) =>
        new Tween<Vector3>(Knocking(swings, elasticity), () => transform.LocalEulerAngles, a => transform.LocalEulerAngles = a, by,
            duration)
        { Target = transform }.Ease(Ease.Linear);

    /// <summary>Moves at an even pace from where the object stands through points, smoothly or straight from one to the next.</summary>
    public static Tween<float> TweenPath(this Transform transform, IReadOnlyList<Vector3> points, float duration, bool smooth = true)
    {
        MotionPath? path = null;
        return new(Mixing.Numbers, Begin, part => transform.Position = path!.At(part), 1, duration) { Target = transform };

        float Begin()
        {
            path = new([transform.Position, .. points], smooth);
            return 0;
        }
    }

    private static Tween<Vector3> LocalPlace(Transform transform, Mixing<Vector3> mixing, Vector3 to, float duration) =>
        new(mixing, () => transform.LocalPosition, p => transform.LocalPosition = p, to, duration) { Target = transform };

    private static Tween<Vector3> Size(Transform transform, Mixing<Vector3> mixing, Vector3 to, float duration) =>
        new(mixing, () => transform.LocalScale, s => transform.LocalScale = s, to, duration) { Target = transform };

    private static Mixing<Vector3> Hopping(float height, int hops) => Mixing.Places with
    {
        Mix = (from, to, t) =>
        {
            float inHop = t * hops % 1;
            return Vector3.LerpUnclamped(from, to, t) + Vector3.Up * (4 * height * inHop * (1 - inHop));
        },
    };

    /// <summary>A swing that dies down; what a tween has as its end is here the strength of the knock.</summary>
    private static Mixing<Vector3> Knocking(int swings, float elasticity) => Mixing.Places with
    {
        Mix = (from, by, t) =>
        {
            float swing = MathF.Sin(t * swings * MathF.PI) * (1 - t);
            return from + by * (swing < 0 ? swing * elasticity : swing);
        },
    };
}
