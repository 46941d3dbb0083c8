using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>
/// Scaling a picture takes long. One that stays where it is, while something moves before or behind it, is kept as the
/// screen shows it.
/// </summary>
internal sealed class ScaledPictures : IDisposable
{
    private const int Remembered = 600, LargestSide = 400;

    /// <param name="Place">On the screen, less whole pixels.</param>
    private readonly record struct Look(SKImage Pixels, SKRect Area, SKRect Place, Color Tint);

    private readonly Dictionary<Look, SKImage?> _images = [];

    /// <param name="paint">With the tint.</param>
    public void Draw(SKCanvas canvas, SKImage pixels, SKRect area, SKRect place, Color tint, SKPaint paint)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        SKRect onScreen = matrix.MapRect(place);
        bool isUpright = matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0, ScaleX: > 0, ScaleY: > 0 };
        if (!isUpright || Math.Max(onScreen.Width, onScreen.Height) > LargestSide)
        {
            canvas.DrawImage(pixels, area, place, ImagePainter.Smooth, paint);
            return;
        }
        float x = MathF.Floor(onScreen.Left), y = MathF.Floor(onScreen.Top);
        onScreen.Offset(-x, -y);
        Look look = new(pixels, area, onScreen, tint);
        if (!_images.TryGetValue(look, out SKImage? image))
        {
            if (_images.Count >= Remembered) Forget();
            _images[look] = null;
            canvas.DrawImage(pixels, area, place, ImagePainter.Smooth, paint);
            return;
        }
        image ??= _images[look] = MakeImage(look, paint);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, x, y, SKSamplingOptions.Default);
        canvas.Restore();
    }

    private static SKImage MakeImage(in Look look, SKPaint paint)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(look.Place.Right) + 1, (int)MathF.Ceiling(look.Place.Bottom) + 1));
        surface.Canvas.DrawImage(look.Pixels, look.Area, look.Place, ImagePainter.Smooth, paint);
        return surface.Snapshot();
    }

    private void Forget()
    {
        foreach (SKImage? image in _images.Values) image?.Dispose();
        _images.Clear();
    }

    public void Dispose() => Forget();
}
