using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>
/// Blurred rounded boxes for shadows. Blurring is slow, so each kind is made once, as small as it can be; its corners are
/// copied and what lies between them is stretched.
/// </summary>
internal sealed class SoftBoxes : IDisposable
{
    /// <summary>Beyond so many sigmas a blur leaves nothing to see.</summary>
    public const float Reach = 3;

    private readonly record struct Kind(int Width, int Height, float Radius, float Blur, SKColor Color)
    {
        public int Reach => (int)MathF.Ceiling(Blur * SoftBoxes.Reach);
        public SKSizeI Size => new(Width + 2 * Reach, Height + 2 * Reach);
    }

    private readonly KeptImages<Kind> _images;
    private readonly SKPaint _blurred = new() { IsAntialias = true }, _copied = new();

    public SoftBoxes() => _images = new(static kind => kind.Size, DrawWhole);

    /// <param name="hidden">What stands in front of the shadow and hides it; may be empty.</param>
    public void Draw(SKCanvas canvas, SKRect box, float radius, float blur, Color color, SKRect hidden)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        canvas.Save();
        if (!hidden.IsEmpty) canvas.ClipRect(hidden, SKClipOperation.Difference);
        if (matrix is { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 })
        {
            // Pixel by pixel: copying is fast, and no seams show.
            canvas.ResetMatrix();
            float scale = Math.Abs(matrix.ScaleX);
            DrawSlices(canvas, SKRectI.Round(matrix.MapRect(box)), radius * scale, blur * scale, color.ToSkia());
        }
        else
        {
            DrawBlurred(canvas, box, radius, blur, color.ToSkia());
        }
        canvas.Restore();
    }

    private void DrawBlurred(SKCanvas canvas, SKRect box, float radius, float blur, SKColor color)
    {
        using SKMaskFilter filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        _blurred.Color = color;
        _blurred.MaskFilter = filter;
        canvas.DrawRoundRect(box, radius, radius, _blurred);
        _blurred.MaskFilter = null;
    }

    private void DrawSlices(SKCanvas canvas, SKRectI box, float radius, float blur, SKColor color)
    {
        int reach = (int)MathF.Ceiling(blur * Reach), corner = (int)MathF.Ceiling(radius) + reach;
        Kind kind = new(Math.Min(box.Width, 2 * corner + 1), Math.Min(box.Height, 2 * corner + 1), radius, blur, color);
        if (kind.Width <= 0 || kind.Height <= 0) return;
        SKImage image = _images.Get(kind, atOnce: true)!;
        box.Inflate(reach, reach);
        // One column and one row in the middle make up for all the length that the image lacks.
        int left = image.Width / 2, above = image.Height / 2;
        Span<float> fromX = [0, left, left + 1, image.Width], fromY = [0, above, above + 1, image.Height];
        Span<float> toX = [box.Left, box.Left + left, box.Right - image.Width + left + 1, box.Right];
        Span<float> toY = [box.Top, box.Top + above, box.Bottom - image.Height + above + 1, box.Bottom];
        canvas.DrawSlices(image, fromX, fromY, toX, toY, SKSamplingOptions.Default, _copied);
    }

    private void DrawWhole(SKCanvas canvas, Kind kind) =>
        DrawBlurred(canvas, SKRect.Create(kind.Reach, kind.Reach, kind.Width, kind.Height), kind.Radius, kind.Blur, kind.Color);

    public void Dispose()
    {
        _images.Dispose();
        _blurred.Dispose();
        _copied.Dispose();
    }
}
