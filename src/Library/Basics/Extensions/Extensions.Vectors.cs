using Engine;

public static partial class Extensions
{
    private const char Separator = '|';

    /// <summary>Reads back as the same vector.</summary>
    public static string ToSerializeString(this Vector2 v) => Text(v.X, v.Y);

    /// <inheritdoc cref="ToSerializeString(Vector2)"/>
    public static string ToSerializeString(this Vector3 v) => Text(v.X, v.Y, v.Z);

    /// <inheritdoc cref="ToSerializeString(Vector2)"/>
    public static string ToSerializeString(this Vector4 v) => Text(v.X, v.Y, v.Z, v.W);

    /// <summary>Zero if a component is missing; what is no number counts as 0.</summary>
    public static Vector2 ToVector2(this string s) => Numbers(s, 2) is [var x, var y] ? new(x, y) : default;

    /// <inheritdoc cref="ToVector2"/>
    public static Vector3 ToVector3(this string s) => Numbers(s, 3) is [var x, var y, var z] ? new(x, y, z) : default;

    /// <inheritdoc cref="ToVector2"/>
    public static Vector4 ToVector4(this string s) => Numbers(s, 4) is [var x, var y, var z, var w] ? new(x, y, z, w) : default;

    /// <summary>Component by component.</summary>
    public static Vector3 Multiply(this Vector3 a, Vector3 b) => Vector3.Scale(a, b);

    private static string Text(params ReadOnlySpan<float> numbers)
    {
        string text = "";
        foreach (float number in numbers) text += (text.Length > 0 ? Separator : "") + number.ToString("R");
        return text;
    }

    private static float[] Numbers(string s, int count) =>
        [.. s.Split(Separator).Take(count).Select(static part => float.TryParse(part, out float number) ? number : 0)];
}
