using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Draws any graphic of the interface.</summary>
internal sealed class GraphicPainter : IDisposable
{
    /// <summary>How far letters can stand out of their lines, in parts of their size: accents, slanted ends, the edge below.</summary>
    public const float LetterReach = 0.3f;

    private readonly ShapePainter _shapes = new();
    private readonly ImagePainter _images = new();
    private readonly LabelPainter _labels;
    private readonly MaterialPaint _materials = new();

    public GraphicPainter() => _labels = new(_images);

    /// <summary>Where the graphic can leave a trace, from its rectangle's upper left corner.</summary>
    public static SKRect ReachOf(UiGraphic graphic, Vector2 size)
    {
        SKRect rect = SKRect.Create(size.X, size.Y);
        switch (graphic)
        {
            case UiShape shape:
                rect.Inflate(ShapePainter.ReachOf(shape), ShapePainter.ReachOf(shape));
                break;
            case UiImage { OwnMesh: { } mesh } image:
                rect = BoundsOf(mesh, image.UiRect!.Rect);
                break;
            case UiImage image:
                rect.Inflate(ImagePainter.ReachOf(image, size), ImagePainter.ReachOf(image, size));
                break;
            case UiLabel label:
                (TextLayout layout, float scale) = label.Shown;
                SKPoint corner = CornerOf(label);
                rect = SKRect.Create(corner.X, corner.Y, layout.Size.X * scale, layout.Size.Y * scale);
                rect.Inflate(label.Size * LetterReach, label.Size * LetterReach);
                break;
        }
        return rect;
    }

    private static SKRect BoundsOf(UiMesh mesh, Rect rect)
    {
        Vector2 min = Vector2.One * float.MaxValue, max = -min;
        foreach (UiMesh.Corner corner in mesh.Corners) (min, max) = (Vector2.Min(min, corner.Place), Vector2.Max(max, corner.Place));
        return mesh.Corners.Count == 0 ? default : new(min.X - rect.XMin, rect.YMax - max.Y, max.X - rect.XMin, rect.YMax - min.Y);
    }

    private static SKPoint CornerOf(UiLabel label)
    {
        Rect rect = label.UiRect!.Rect;
        Vector2 corner = label.TextCorner;
        return new(corner.X - rect.XMin, rect.YMax - corner.Y);
    }

    /// <inheritdoc cref="ImagePainter.HasMissing"/>
    public bool HasMissing => _images.HasMissing;

    /// <inheritdoc cref="ImagePainter.Unpack"/>
    public void Unpack() => _images.Unpack();

    /// <summary>The canvas already stands at the graphic's upper left corner.</summary>
    public void Draw(SKCanvas canvas, in DrawItem item)
    {
        int saved = canvas.SaveCount;
        if (item.Material != null) _materials.Begin(canvas, item.Material);
        DrawPlain(canvas, item);
        canvas.RestoreToCount(saved);
    }

    private void DrawPlain(SKCanvas canvas, in DrawItem item)
    {
        switch (item.Graphic)
        {
            case UiShape shape:
                _shapes.Draw(canvas, shape, item.Size, item.Color);
                SKRect all = SKRect.Create(item.Size.X, item.Size.Y);
                if (shape.ShownSprite is { } sprite) _images.DrawSprite(canvas, sprite, all, item.Color);
                break;
            case UiImage image:
                _images.Draw(canvas, image, item.Size, item.Color);
                break;
            case UiLabel label:
                (TextLayout layout, float scale) = label.Shown;
                SKPoint corner = CornerOf(label);
                canvas.Translate(corner.X, corner.Y);
                canvas.Scale(scale);
                _labels.Draw(canvas, layout, item.Color, label.Edge, label.EdgeWidth);
                break;
        }
    }

    public void Dispose()
    {
        _shapes.Dispose();
        _images.Dispose();
        _labels.Dispose();
        _materials.Dispose();
    }
}
