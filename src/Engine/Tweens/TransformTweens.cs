namespace Engine;

/// <summary>Tweens of places, rotations and sizes.</summary>
public static class TransformTweens
{
    [DeclaredOnly]
    public static Tween<Vector3> TweenMove(this Transform transform, Vector3 to, float duration) => new();

    [DeclaredOnly]
    public static Tween<Vector3> TweenLocalMove(this Transform transform, Vector3 to, float duration) => new();

    /// <summary>Turns the shortest way.</summary>
    [DeclaredOnly]
    public static Tween<Quaternion> TweenRotate(this Transform transform, Quaternion to, float duration) => new();

    /// <inheritdoc cref="TweenRotate"/>
    [DeclaredOnly]
    public static Tween<Quaternion> TweenLocalRotate(this Transform transform, Quaternion to, float duration) => new();

    [DeclaredOnly]
    public static Tween<Vector3> TweenScale(this Transform transform, Vector3 to, float duration) => new();

    public static Tween<Vector3> TweenScale(this Transform transform, float to, float duration) =>
        transform.TweenScale(Vector3.One * to, duration);

    /// <summary>Moves in one or more hops.</summary>
    [DeclaredOnly]
    public static Tween<Vector3> TweenJump(this Transform transform, Vector3 to, float height, float duration, int hops = 1) => new();

    /// <inheritdoc cref="TweenJump"/>
    [DeclaredOnly]
    public static Tween<Vector3> TweenLocalJump(this Transform transform, Vector3 to, float height, float duration, int hops = 1) => new();

    /// <summary>Knocks the local place out by a vector; it swings back to rest. Elasticity 0 never swings to the other side.</summary>
    [DeclaredOnly]
    public static Tween<Vector3> TweenPunchPosition(this Transform transform, Vector3 by, float duration, int swings = 5, float elasticity = 1) => new();

    /// <inheritdoc cref="TweenPunchPosition"/>
    [DeclaredOnly]
    public static Tween<Vector3> TweenPunchScale(this Transform transform, Vector3 by, float duration, int swings = 5, float elasticity = 1) => new();

    /// <summary>Knocks the local rotation out by angles; it swings back to rest.</summary>
    [DeclaredOnly]
    public static Tween<Vector3> TweenPunchRotation(this Transform transform, Vector3 by, float duration, int swings = 5, float elasticity = 1) => new();

    /// <summary>Moves at an even pace along points, smoothly or straight from one to the next.</summary>
    [DeclaredOnly]
    public static Tween<float> TweenPath(this Transform transform, IReadOnlyList<Vector3> points, float duration, bool smooth = true) => new();

    [DeclaredOnly]
    public static Tween<Vector2> TweenAnchored(this UiRect rect, Vector2 to, float duration) => new();

    [DeclaredOnly]
    public static Tween<Vector2> TweenSizeDelta(this UiRect rect, Vector2 to, float duration) => new();

    [DeclaredOnly]
    public static Tween<Color> TweenColor(this UiGraphic graphic, Color to, float duration) => new();

    /// <summary>Changes the colour's alpha only.</summary>
    [DeclaredOnly]
    public static Tween<float> TweenOpacity(this UiGraphic graphic, float to, float duration) => new();
}
