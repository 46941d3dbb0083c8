using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The lines of a picture: wherever its colours change.</summary>
internal static class PixelLines
{
    private const float Strength = 5;

    /// <summary>What a pixel has more than those around it.</summary>
    private static readonly float[] Change = [-1, -1, -1, -1, 8, -1, -1, -1, -1];

    public static void Draw(SKCanvas canvas, SKImage pixels, SKRect area, SKRect place, Color color)
    {
        // The colour everywhere, as dense as the change is great.
        float[] toLines =
        [
            0, 0, 0, 0, color.R,
            0, 0, 0, 0, color.G,
            0, 0, 0, 0, color.B,
            Strength * color.A, Strength * color.A, Strength * color.A, 0, 0,
        ];
        using SKImageFilter changes = SKImageFilter.CreateMatrixConvolution(new(3, 3), Change, 1, 0, new(1, 1), SKShaderTileMode.Decal, convolveAlpha: false);
        using SKColorFilter lines = SKColorFilter.CreateColorMatrix(toLines);
        using SKImageFilter filter = SKImageFilter.CreateColorFilter(lines, changes);
        using SKPaint paint = new() { ImageFilter = filter };
        canvas.DrawImage(pixels, area, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
