using Engine;

/// <remarks>Vectors as texts that read back to the very same numbers.</remarks>
public static partial class Extensions
{
    public static string ToSerializeString(this Vector2 v) => $"{v.X:R}|{v.Y:R}";

    public static string ToSerializeString(this Vector3 v) => $"{v.X:R}|{v.Y:R}|{v.Z:R}";

    public static string ToSerializeString(this Vector4 v) => $"{v.X:R}|{v.Y:R}|{v.Z:R}|{v.W:R}";

    /// <summary>Zero if numbers are missing; what is no number counts as 0.</summary>
    public static Vector2 ToVector2(this string s) => Numbers(s, 2) is [float x, float y] ? new(x, y) : default;

    /// <inheritdoc cref="ToVector2"/>
    public static Vector3 ToVector3(this string s) => Numbers(s, 3) is [float x, float y, float z] ? new(x, y, z) : default;

    /// <inheritdoc cref="ToVector2"/>
    public static Vector4 ToVector4(this string s) => Numbers(s, 4) is [float x, float y, float z, float w] ? new(x, y, z, w) : default;

    public static Vector3 Multiply(this Vector3 a, Vector3 b) => Vector3.Scale(a, b);

    private static float[] Numbers(string s, int count) =>
        [.. s.Split('|').Take(count).Select(part => float.TryParse(part, out float number) ? number : 0)];
}
