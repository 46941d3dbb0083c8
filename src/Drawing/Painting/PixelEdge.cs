using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The edge of a sticker around pixels: their shape is blurred, and made sharp again where the edge shall end.</summary>
internal static class PixelEdge
{
    /// <summary>How much of the alpha is left where a blur has reached its own width.</summary>
    private const int AlphaAtWidth = 40;

    private static readonly SKColorFilter Sharpen =
        SKColorFilter.CreateTable([.. Enumerable.Range(0, 256).Select(static alpha => (byte)Math.Clamp((alpha - AlphaAtWidth) * 12 + 128, 0, 255))]);

    public static float ReachOf(float placeWidth, float width) => width / 2 + DropOf(placeWidth) + 1;

    private static float DropOf(float placeWidth) => IconDrawing.ShadowDrop * placeWidth / 100;

    /// <param name="width">How much thicker the edge makes the thing.</param>
    public static void Draw(SKCanvas canvas, SKImage pixels, SKRect area, SKRect place, Color edge, float width)
    {
        float drop = DropOf(place.Width);
        Draw(canvas, pixels, area, place with { Top = place.Top + drop, Bottom = place.Bottom + drop }, width, IconPainter.ShadowColor.WithAlpha(77));
        Draw(canvas, pixels, area, place, width, edge.ToSkia());
    }

    private static void Draw(SKCanvas canvas, SKImage pixels, SKRect area, SKRect place, float width, SKColor color)
    {
        // One of its own: the library remembers what a filter made of a picture, and would draw that again, where it was before.
        using SKImageFilter blur = SKImageFilter.CreateBlur(width / 2, width / 2);
        using SKColorFilter fill = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn), shape = SKColorFilter.CreateCompose(fill, Sharpen);
        using SKImageFilter filter = SKImageFilter.CreateColorFilter(shape, blur);
        using SKPaint paint = new() { ImageFilter = filter };
        canvas.DrawImage(pixels, area, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
