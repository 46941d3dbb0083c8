using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Turns sprites and texts into pixels for those who draw the world.</summary>
public sealed class FlatPainter : IDisposable
{
    private readonly ImagePainter _images = new();
    private readonly LabelPainter _labels;

    public FlatPainter() => _labels = new(_images);

    /// <summary>The sprite in the given size, its middle at the object's place.</summary>
    public FlatPicture Draw(Sprite sprite, Vector2 size, float pixelsPerUnit) => Draw(new(-size / 2, size), pixelsPerUnit, canvas =>
        _images.DrawSprite(canvas, sprite, SKRect.Create(size.X, size.Y), Color.White));

    /// <summary>Worth doing anew when the label's <see cref="WorldLabel.ContentVersion"/> has changed.</summary>
    public FlatPicture Draw(WorldLabel label, float pixelsPerUnit)
    {
        TextLayout text = label.Layout;
        float margin = label.Size * GraphicPainter.LetterReach;
        Vector2 size = text.Size + new Vector2(margin, margin) * 2;
        return Draw(new(-size / 2, size), pixelsPerUnit, canvas =>
        {
            canvas.Translate(margin, margin);
            _labels.Draw(canvas, text, label.Color, label.Edge, label.EdgeWidth);
        });
    }

    private FlatPicture Draw(Rect place, float pixelsPerUnit, Action<SKCanvas> draw)
    {
        // Always odd: software drivers compile another shader for powers of two, and the frame waits for it.
        int width = Math.Max((int)MathF.Ceiling(place.Width * pixelsPerUnit), 2) | 1;
        int height = Math.Max((int)MathF.Ceiling(place.Height * pixelsPerUnit), 2) | 1;
        using SKBitmap bitmap = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using SKCanvas canvas = new(bitmap);
        canvas.Clear();
        canvas.Scale(width / place.Width, height / place.Height);
        draw(canvas);
        if (_images.HasMissing)
        {
            _images.Unpack();
            return Draw(place, pixelsPerUnit, draw);
        }
        return new(place, width, height, bitmap.Bytes);
    }

    public void Dispose()
    {
        _images.Dispose();
        _labels.Dispose();
    }
}
