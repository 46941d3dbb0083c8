using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>
/// Scaling a picture takes long, and so does the edge around it. One that comes back in the same size, or stays while something
/// moves before or behind it, is kept as the screen shows it.
/// </summary>
internal sealed class ScaledPictures : IDisposable
{
    private const int LargestSide = 400;

    private readonly KeptImages<Look> _images;
    private readonly SKPaint _paint;

    /// <param name="Place">On the screen, less whole pixels.</param>
    private readonly record struct Look(PixelImage Pixels, int Version, SKRect Area, SKRect Place, Color Tint, Color Edge, float EdgeWidth)
    {
        public int Margin => Edge.A > 0 ? (int)MathF.Ceiling(PixelEdge.ReachOf(Place.Width, EdgeWidth)) : 0;
        public SKSizeI Size => new((int)MathF.Ceiling(Place.Right) + 2 * Margin + 1, (int)MathF.Ceiling(Place.Bottom) + 2 * Margin + 1);
    }

    /// <param name="paint">Has the tint when something is drawn.</param>
    public ScaledPictures(SKPaint paint) => (_paint, _images) = (paint, new(static look => look.Size, DrawWhole));

    /// <param name="edgeWidth">In the same units as the place.</param>
    /// <returns>False if that takes the pixels, and they are packed.</returns>
    public bool Draw(SKCanvas canvas, PixelImage pixels, SKRect area, SKRect place, Color tint, Color edge, float edgeWidth)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        SKRect onScreen = matrix.MapRect(place);
        bool isUpright = matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0, ScaleX: > 0, ScaleY: > 0 };
        Look look = new(pixels, pixels.Version, area, place, tint, edge, edgeWidth);
        if (!isUpright || Math.Max(onScreen.Width, onScreen.Height) > LargestSide)
        {
            if (pixels.IsPacked) return false;
            Draw(canvas, look);
            return true;
        }
        float x = MathF.Floor(onScreen.Left), y = MathF.Floor(onScreen.Top);
        onScreen.Offset(-x, -y);
        look = look with { Place = onScreen.ToQuarters(), EdgeWidth = (edgeWidth * matrix.ScaleX).ToQuarters() };
        if (pixels.IsPacked && !_images.Has(look)) return false;
        canvas.Save();
        canvas.ResetMatrix();
        canvas.Translate(x, y);
        if (_images.Get(look) is { } image) canvas.DrawImage(image, -look.Margin, -look.Margin, SKSamplingOptions.Default);
        else Draw(canvas, look);
        canvas.Restore();
        return true;
    }

    private void Draw(SKCanvas canvas, in Look look)
    {
        SKImage pixels = look.Pixels.Now;
        if (look.Edge.A > 0) PixelEdge.Draw(canvas, pixels, look.Area, look.Place, look.Edge, look.EdgeWidth);
        SKMatrix matrix = canvas.TotalMatrix;
        float scale = look.Place.Width / look.Area.Width * MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));
        // Smaller versions of the picture take much longer, and only help where it shrinks.
        SKSamplingOptions sampling = scale > 0.7f ? new(SKFilterMode.Linear) : ImagePainter.Smooth;
        canvas.DrawImage(pixels, look.Area, look.Place, sampling, _paint);
    }

    private void DrawWhole(SKCanvas canvas, Look look)
    {
        canvas.Translate(look.Margin, look.Margin);
        Draw(canvas, look);
    }

    public void Dispose() => _images.Dispose();
}
