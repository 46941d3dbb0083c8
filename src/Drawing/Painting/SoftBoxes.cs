using SkiaSharp;

namespace Drawing;

/// <summary>
/// Blurred rounded boxes for shadows. Blurring is slow, so each kind is made once, as small as it can be, and its
/// middle stretched.
/// </summary>
internal sealed class SoftBoxes : IDisposable
{
    /// <summary>Beyond so many sigmas a blur leaves nothing to see.</summary>
    public const float Reach = 3;

    private readonly Dictionary<(int Width, int Height, int Radius, int Blur), SKImage> _images = [];
    private readonly SKPaint _paint = new() { IsAntialias = true };

    public void Draw(SKCanvas canvas, SKRect box, float radius, float blur, SKColor color)
    {
        int reach = (int)MathF.Ceiling(blur * Reach), corner = (int)MathF.Ceiling(radius) + reach;
        int width = Math.Min((int)MathF.Round(box.Width), 2 * corner + 2), height = Math.Min((int)MathF.Round(box.Height), 2 * corner + 2);
        if (width <= 0 || height <= 0) return;
        var key = (width, height, (int)MathF.Round(radius * 2), (int)MathF.Round(blur * 2));
        if (!_images.TryGetValue(key, out SKImage? image)) _images[key] = image = Make(width, height, radius, blur, reach);
        box.Inflate(reach, reach);
        _paint.Color = color;
        SKRectI middle = SKRectI.Create((image.Width - 1) / 2, (image.Height - 1) / 2, 2 - image.Width % 2, 2 - image.Height % 2);
        canvas.DrawImageNinePatch(image, middle, box, SKFilterMode.Linear, _paint);
    }

    private static SKImage Make(int width, int height, float radius, float blur, int reach)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(width + 2 * reach, height + 2 * reach, SKColorType.Alpha8));
        using SKPaint paint = new() { IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) };
        surface.Canvas.DrawRoundRect(reach, reach, width, height, radius, radius, paint);
        return surface.Snapshot();
    }

    public void Dispose()
    {
        foreach (SKImage image in _images.Values) image.Dispose();
        _paint.Dispose();
    }
}
