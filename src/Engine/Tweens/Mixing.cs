namespace Engine;

/// <summary>How two values of a kind are mixed, past 0 and 1 too, and how one is added to another.</summary>
internal sealed record Mixing<T>(Func<T, T, float, T> Mix, Func<T, T, T> Add);

internal static class Mixing
{
    public static readonly Mixing<float> Numbers = new(static (a, b, t) => a + (b - a) * t, static (a, b) => a + b);
    public static readonly Mixing<double> Amounts = new(static (a, b, t) => a + (b - a) * t, static (a, b) => a + b);
    public static readonly Mixing<Vector2> Points = new(Vector2.LerpUnclamped, static (a, b) => a + b);
    public static readonly Mixing<Vector3> Places = new(Vector3.LerpUnclamped, static (a, b) => a + b);
    public static readonly Mixing<Color> Colors = new(Color.LerpUnclamped, static (a, b) => a + b);
    public static readonly Mixing<Quaternion> Rotations = new(Turn, static (a, b) => a * b);

    /// <summary>The shortest way; past its end it turns on about the same axis.</summary>
    private static Quaternion Turn(Quaternion from, Quaternion to, float t)
    {
        Quaternion way = from.Inverse * to;
        if (way.W < 0) way = new(-way.X, -way.Y, -way.Z, -way.W);
        float sine = MathF.Sqrt(way.X * way.X + way.Y * way.Y + way.Z * way.Z);
        if (sine < 1e-6f) return t < 0.5f ? from : to;
        var (turned, rest) = MathF.SinCos(MathF.Atan2(sine, way.W) * t);
        turned /= sine;
        return from * new Quaternion(way.X * turned, way.Y * turned, way.Z * turned, rest);
    }
}
