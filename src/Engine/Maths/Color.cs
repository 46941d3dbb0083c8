/*
 * A colour of four float channels that can be read from hex text, turned into hue, saturation and
 * value and back, and mixed channel by channel. Hex text goes through TryParse, which packs the
 * digits into one number and hands its bytes to FromBytes; ToHex goes the other way through Byte.
 * The operators do not clamp, so channels may leave 0 to 1 until Byte cuts them.
 */
using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and alpha, normally 0 to 1, as a screen shows them.</summary>
public record struct Color(float R, float G, float B, float A = 1) : IFromText<Color>
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => default;
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Grey => new(0.5f, 0.5f, 0.5f);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads #RRGGBB and #RRGGBBAA, with or without the number sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        text = text.Trim();
        if (text.StartsWith("#")) text = text[1..];
        color = default;
        if (text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits))
            return false;
        // Six digits get a full alpha, FF8000 becoming FF8000FF, so both forms share one byte
        // order.
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        color = FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    static bool IFromText<Color>.TryRead(FieldText from, out Color value) =>
        from.Theme.TryColor(from.Text, out value) || from.Unknown("a colour", from.Text, from.Theme.ColorNames);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Hue, saturation and value, each 0 to 1.</summary>
    public readonly Vector3 ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B)), range = max - MathF.Min(R, MathF.Min(G, B));
        // Greys have no hue, and range is a divisor below.
        if (range == 0) return new(0, 0, max);
        // The largest channel picks the part of the hue circle: around 0 for red, 2 for green, 4
        // for blue. Red with some blue comes out negative and is wrapped by 6.
        float sixths = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return new((sixths < 0 ? sixths + 6 : sixths) / 6, range / max, max);
    }

    public static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Channel(5), Channel(3), Channel(1));

        float Channel(int offset)
        {
            // Hue 0 gives red 5, where min(5, -1) clamps to 0 and leaves it at value; green gets
            // 3, where min(3, 1) takes off the full saturation.
            float sixths = (offset + hue * 6) % 6;
            return value - value * saturation * Math.Clamp(MathF.Min(sixths, 4 - sixths), 0, 1);
        }
    }

    /// <summary>RRGGBBAA.</summary>
    public readonly string ToHex() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    public static byte Byte(float channel) => (byte)MathF.Round(Math.Clamp(channel, 0, 1) * 255);

    public static Color Lerp(Color a, Color b, float t) => LerpUnclamped(a, b, Math.Clamp(t, 0, 1));
    public static Color LerpUnclamped(Color a, Color b, float t) => a * (1 - t) + b * t;

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float f) => new(a.R * f, a.G * f, a.B * f, a.A * f);

    public override readonly string ToString() => "#" + ToHex();
}
