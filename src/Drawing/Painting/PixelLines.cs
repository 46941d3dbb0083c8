using SkiaSharp;

namespace Drawing;

/// <summary>The lines of a picture: wherever its colours change.</summary>
internal static class PixelLines
{
    private const float Strength = 5;

    /// <summary>What a pixel has more than those around it.</summary>
    private static readonly float[] Change = [-1, -1, -1, -1, 8, -1, -1, -1, -1];

    /// <summary>White everywhere, as dense as the change is great.</summary>
    private static readonly float[] ToLines = [0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, Strength, Strength, Strength, 0, 0];

    public static SKImage Of(SKImage image)
    {
        using SKImageFilter changes = SKImageFilter.CreateMatrixConvolution(new(3, 3), Change, 1, 0, new(1, 1), SKShaderTileMode.Decal, convolveAlpha: false);
        using SKColorFilter lines = SKColorFilter.CreateColorMatrix(ToLines);
        using SKImageFilter filter = SKImageFilter.CreateColorFilter(lines, changes);
        using SKPaint paint = new() { ImageFilter = filter };
        using SKSurface surface = SKSurface.Create(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        return surface.Snapshot();
    }
}
