using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The engine's values in those of the drawing library.</summary>
internal static class Convert
{
    public static SKColor ToSkia(this Color color) =>
        new(Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(color.A));

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);

    /// <summary>Nobody sees less than a quarter of a pixel, and what breathes or flies comes back to the same places.</summary>
    public static float ToQuarters(this float pixels) => MathF.Round(pixels * 4) / 4;

    public static SKRect ToQuarters(this SKRect place) =>
        new(place.Left.ToQuarters(), place.Top.ToQuarters(), place.Right.ToQuarters(), place.Bottom.ToQuarters());

    /// <summary>The part of a bar that is full, from 0 to 1.</summary>
    /// <param name="least">Never shorter than that.</param>
    public static SKRect Filled(this SKRect whole, Align from, float amount, float least = 0)
    {
        float length = Math.Max((from is Align.Top or Align.Bottom ? whole.Height : whole.Width) * amount, least);
        return from switch
        {
            Align.Right => whole with { Left = whole.Right - length },
            Align.Top => whole with { Bottom = whole.Top + length },
            Align.Bottom => whole with { Top = whole.Bottom - length },
            _ => whole with { Right = whole.Left + length },
        };
    }

    /// <summary>
    /// How a flat thing in the world lies on the screen. Its own space begins at the rectangle's upper left corner, y downwards.
    /// </summary>
    public static SKMatrix ToSkia(this Matrix4 toScreen, Rect rect)
    {
        float x = rect.XMin, y = rect.YMax;
        return new(
            toScreen.M00, -toScreen.M01, toScreen.M00 * x + toScreen.M01 * y + toScreen.M03,
            toScreen.M10, -toScreen.M11, toScreen.M10 * x + toScreen.M11 * y + toScreen.M13,
            toScreen.M30, -toScreen.M31, toScreen.M30 * x + toScreen.M31 * y + toScreen.M33);
    }
}
