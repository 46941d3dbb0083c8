namespace Engine;

partial class Tween
{
    /// <summary>A number that runs from one value to another.</summary>
    public static Tween<float> Number(float from, float to, float duration, Action<float> set) =>
        new(Mixing.Numbers, () => from, set, to, duration);

    /// <inheritdoc cref="Number(float, float, float, Action{float})"/>
    public static Tween<double> Number(double from, double to, float duration, Action<double> set) =>
        new(Mixing.Amounts, () => from, set, to, duration);

    /// <summary>Any value, from where it stands when the tween begins.</summary>
    public static Tween<float> Value(Func<float> get, Action<float> set, float to, float duration) =>
        new(Mixing.Numbers, get, set, to, duration);

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    public static Tween<Vector2> Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float duration) =>
        new(Mixing.Points, get, set, to, duration);

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    public static Tween<Vector3> Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float duration) =>
        new(Mixing.Places, get, set, to, duration);

    /// <inheritdoc cref="Value(Func{float}, Action{float}, float, float)"/>
    public static Tween<Color> Value(Func<Color> get, Action<Color> set, Color to, float duration) =>
        new(Mixing.Colors, get, set, to, duration);

    /// <summary>A rotation, which turns the shortest way.</summary>
    public static Tween<Quaternion> Value(Func<Quaternion> get, Action<Quaternion> set, Quaternion to, float duration) =>
        new(Mixing.Rotations, get, set, to, duration);

    /// <summary>Several tweens, one after another or side by side.</summary>
    public static Sequence Sequence() => new();
}
