using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Draws plain images: a colour, a sprite, an icon, a mesh.</summary>
internal sealed class ImagePainter : IDisposable
{
    internal static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Most pictures are seldom drawn in their own size: <see cref="ScaledPictures"/> keeps what the screen shows.</summary>
    private const double RestSeconds = 10;

    /// <summary>Stands in the place of a picture that is still being made, and takes so much of its room.</summary>
    private static readonly Color SpotColor = Color.FromBytes(18, 49, 47).WithAlpha(0.07f);
    private const float SpotPart = 0.55f;

    private readonly IconPainter _icons = new();
    private readonly ScaledPictures _scaled;
    private readonly ConditionalWeakTable<Picture, PixelImage> _pixels = [];
    private readonly SKPaint _paint = new() { IsAntialias = true }, _dye = new() { BlendMode = SKBlendMode.Modulate };

    /// <summary>Pictures that the last drawing had to go without.</summary>
    private readonly HashSet<PixelImage> _missing = [];
    private double _tidiedAt;

    public ImagePainter() => _scaled = new(_paint);

    /// <summary>How far it draws beyond the rectangle.</summary>
    public static float ReachOf(UiImage image, Vector2 size) => image.Edge is not { A: > 0 } ? 1 : image.ShownSprite switch
    {
        Icon icon => IconPainter.ReachOf(icon, SKRect.Create(size.X, size.Y), image.Edge.Value, image.EdgeWidth),
        { Size.X: > 0 } sprite => PixelEdge.ReachOf(size.X, image.EdgeWidth * size.X / sprite.Size.X),
        _ => 1,
    };

    public void Draw(SKCanvas canvas, UiImage image, Vector2 size, Color tint)
    {
        if (image.IsEmpty) return;
        Sprite? sprite = image.ShownSprite;
        if (image.OwnMesh is { } mesh)
        {
            if (sprite is Icon) DyeIcon(canvas, mesh, sprite, image.UiRect!.Rect, tint);
            else DrawMesh(canvas, mesh, sprite, image.UiRect!.Rect, tint);
            return;
        }
        SKRect place = SKRect.Create(size.X, size.Y);
        if (image.PreserveAspect && sprite is { Size: { X: > 0, Y: > 0 } own }) place = place.AspectFit(new(own.X, own.Y));
        bool isPart = image.FillAmount < 1;
        if (isPart)
        {
            canvas.Save();
            canvas.ClipRect(place.Filled(image.FillFrom, image.FillAmount), antialias: true);
        }
        if (sprite == null)
        {
            _paint.Color = tint.ToSkia();
            canvas.DrawRect(place, _paint);
        }
        else
        {
            DrawSprite(canvas, sprite, place, tint, image.Edge ?? Color.Clear, image.EdgeWidth);
            if (image.Lines.A > 0) DrawLines(canvas, sprite, place, image.Lines);
        }
        if (isPart) canvas.Restore();
    }

    public void DrawSprite(SKCanvas canvas, Sprite sprite, SKRect place, Color tint, Color edge = default, float edgeWidth = 0)
    {
        sprite = sprite.Shown;
        if (sprite is Icon icon)
        {
            _icons.Draw(canvas, icon, place, tint, edge, edgeWidth);
            return;
        }
        if (IsComing(sprite))
        {
            DrawSpot(canvas, place, tint.A);
            return;
        }
        if (PixelsOf(sprite) is not { } pixels) return;
        if (edge.A > 0 && tint.A < 1)
        {
            // Edge and picture fade as one, or the edge would shine through.
            float reach = PixelEdge.ReachOf(place.Width, edgeWidth * place.Width / sprite.Size.X);
            _paint.Color = SKColors.White.WithAlpha(Color.Byte(tint.A));
            canvas.SaveLayer(SKRect.Inflate(place, reach, reach), _paint);
            DrawSprite(canvas, sprite, place, tint.WithAlpha(1), edge, edgeWidth);
            canvas.Restore();
            return;
        }
        SKRect area = AreaOf(sprite);
        bool isTinted = tint.R < 1 || tint.G < 1 || tint.B < 1;
        using SKColorFilter? filter = isTinted ? SKColorFilter.CreateBlendMode(tint.WithAlpha(1).ToSkia(), SKBlendMode.Modulate) : null;
        _paint.Color = SKColors.White.WithAlpha(Color.Byte(tint.A));
        _paint.ColorFilter = filter;
        if (sprite.Border.Equals(default))
        {
            if (!_scaled.Draw(canvas, pixels, area, place, tint, edge, edgeWidth * place.Width / sprite.Size.X)) _missing.Add(pixels);
        }
        else if (IsThere(pixels))
        {
            if (edge.A > 0) PixelEdge.Draw(canvas, pixels.Now, area, place, edge, edgeWidth * place.Width / sprite.Size.X);
            DrawSlices(canvas, pixels.Now, area, place, sprite.Border, sprite.PixelsPerUnit);
        }
        _paint.ColorFilter = null;
    }

    /// <summary>Says that something is about to come.</summary>
    private void DrawSpot(SKCanvas canvas, SKRect place, float opacity)
    {
        _paint.Color = SpotColor.WithAlpha(SpotColor.A * opacity).ToSkia();
        canvas.DrawOval(place.MidX, place.MidY, place.Width * SpotPart / 2, place.Height * SpotPart / 2, _paint);
    }

    /// <summary>Its picture is not made yet, and clear.</summary>
    private static bool IsComing(Sprite sprite) => sprite is ModelSprite { Picture.Version: 0 };

    private bool IsThere(PixelImage pixels)
    {
        if (pixels.IsPacked) _missing.Add(pixels);
        return !pixels.IsPacked;
    }

    /// <summary>
    /// Pictures are packed while nobody sees them, and those are left out of what is drawn. Then all has to be drawn once more after
    /// <see cref="Unpack"/>.
    /// </summary>
    public bool HasMissing => _missing.Count > 0;

    /// <summary>All processors work at the pictures of a whole popup.</summary>
    public void Unpack()
    {
        Parallel.ForEach(_missing, static pixels => pixels.Unpack());
        _missing.Clear();
    }

    private void DrawLines(SKCanvas canvas, Sprite sprite, SKRect place, Color color)
    {
        if (IsComing(sprite) || PixelsOf(sprite) is not { } pixels) return;
        pixels.HasLines = true;
        if (!IsThere(pixels)) return;
        using SKColorFilter filter = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.Modulate);
        _paint.Color = SKColors.White;
        _paint.ColorFilter = filter;
        canvas.DrawImage(pixels.Lines, AreaOf(sprite), place, Smooth, _paint);
        _paint.ColorFilter = null;
    }

    /// <summary>Corners keep their size, edges stretch one way, the middle both ways.</summary>
    private void DrawSlices(SKCanvas canvas, SKImage pixels, SKRect area, SKRect place, Vector4 border, float pixelsPerUnit)
    {
        float across = (border.X + border.Z) / pixelsPerUnit, down = (border.Y + border.W) / pixelsPerUnit;
        float shrink = Math.Min(1, Math.Min(place.Width / Math.Max(across, 1e-3f), place.Height / Math.Max(down, 1e-3f))) / pixelsPerUnit;
        Span<float> fromX = [area.Left, area.Left + border.X, area.Right - border.Z, area.Right];
        Span<float> fromY = [area.Top, area.Top + border.W, area.Bottom - border.Y, area.Bottom];
        Span<float> toX = [place.Left, place.Left + border.X * shrink, place.Right - border.Z * shrink, place.Right];
        Span<float> toY = [place.Top, place.Top + border.W * shrink, place.Bottom - border.Y * shrink, place.Bottom];
        canvas.DrawSlices(pixels, fromX, fromY, toX, toY, Smooth, _paint);
    }

    /// <summary>An icon has no pixels to lay on the mesh: it fills the rectangle, and takes the mesh's colours there.</summary>
    private void DyeIcon(SKCanvas canvas, UiMesh mesh, Sprite icon, Rect rect, Color tint)
    {
        canvas.SaveLayer();
        DrawSprite(canvas, icon, SKRect.Create(rect.Width, rect.Height), Color.White);
        canvas.SaveLayer(_dye);
        DrawMesh(canvas, mesh, null, rect, tint);
        canvas.Restore();
        canvas.Restore();
    }

    private void DrawMesh(SKCanvas canvas, UiMesh mesh, Sprite? sprite, Rect rect, Color tint)
    {
        SKPoint[] places = new SKPoint[mesh.Corners.Count], points = new SKPoint[places.Length];
        SKColor[] colors = new SKColor[places.Length];
        PixelImage? pixels = sprite == null ? null : PixelsOf(sprite);
        if (pixels != null && !IsThere(pixels)) return;
        SKRect area = pixels == null ? default : AreaOf(sprite!);
        for (int i = 0; i < places.Length; i++)
        {
            UiMesh.Corner corner = mesh.Corners[i];
            places[i] = new(corner.Place.X - rect.XMin, rect.YMax - corner.Place.Y);
            points[i] = new(area.Left + corner.SpritePoint.X * area.Width, area.Bottom - corner.SpritePoint.Y * area.Height);
            colors[i] = (corner.Color * tint).ToSkia();
        }
        using SKShader? shader = pixels?.Now.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth);
        _paint.Color = SKColors.White;
        _paint.Shader = shader;
        canvas.DrawVertices(SKVertexMode.Triangles, places, shader == null ? null : points, colors, SKBlendMode.Modulate,
            [.. mesh.Triangles], _paint);
        _paint.Shader = null;
    }

    /// <summary>Sprites count from the lower left, images from the upper left.</summary>
    private static SKRect AreaOf(Sprite sprite)
    {
        Picture picture = sprite.Picture!;
        Rect area = sprite.Area.Width > 0 ? sprite.Area : new(Vector2.Zero, picture.Size);
        return SKRect.Create(area.X, picture.Height - area.YMax, area.Width, area.Height);
    }

    private PixelImage? PixelsOf(Sprite sprite)
    {
        if (sprite.Picture is not { } picture) return null;
        if (FrameTime.RealSeconds - _tidiedAt > RestSeconds) Tidy();
        return _pixels.GetValue(picture, static p => new(p));
    }

    private void Tidy()
    {
        _tidiedAt = FrameTime.RealSeconds;
        foreach ((_, PixelImage pixels) in _pixels) pixels.Rest(RestSeconds);
    }

    public void Dispose()
    {
        _icons.Dispose();
        _scaled.Dispose();
        _paint.Dispose();
        _dye.Dispose();
    }
}
