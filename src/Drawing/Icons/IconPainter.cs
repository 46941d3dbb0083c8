/*
 * Paints icons with tint, opacity and an optional sticker edge with a shadow. The public Draw puts
 * tint and opacity into _image; the private one then takes a kept image if the canvas is upright,
 * or else paints the shapes. Both ways end in DrawContent, which knows nothing of the tint, so one
 * image serves every tint. The paints are shared and changed during drawing, so calls must not
 * overlap.
 */
using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>
/// Draws icons. One that comes back in the same size is kept as an image; one that is just growing or turning is drawn
/// from its shapes.
/// </summary>
internal sealed class IconPainter : IDisposable
{
    /// <summary>
    /// The key of a kept image. Whatever changes its pixels must be in here, or a wrong image would
    /// be reused; tint is absent because it is applied when the image is drawn.
    /// </summary>
    private readonly record struct Look(Icon Icon, float Width, float Height, Color Edge, float EdgeWidth)
    {
        /// <summary>How many pixels it reaches beyond its place.</summary>
        public int Margin => (int)MathF.Ceiling(ReachOf(Edge, EdgeWidth) * Math.Max(Width / Icon.Size.X, Height / Icon.Size.Y));
        /// <summary>
        /// The margin counts on both sides: a width of 30.25 with a margin of 1 gives 31 + 2 = 33
        /// pixels.
        /// </summary>
        public SKSizeI Size => new((int)MathF.Ceiling(Width) + 2 * Margin, (int)MathF.Ceiling(Height) + 2 * Margin);
    }

    /// <summary>
    /// Holds its icons weakly, so an icon that is no longer used elsewhere can be collected along
    /// with its drawing.
    /// </summary>
    private readonly ConditionalWeakTable<Icon, IconDrawing> _drawings = [];
    private readonly KeptImages<Look> _images;
    private readonly SKPaint _shapes = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    private readonly SKPaint _image = new();
    /// <summary>
    /// Used for a whole layer, so that overlapping shapes make one even shadow of about 30 percent
    /// (77 of 255).
    /// </summary>
    private readonly SKPaint _shadow = new() { Color = SKColors.White.WithAlpha(77) };

    public IconPainter() => _images = new(static look => look.Size, DrawWhole);

    /// <summary>How far it is drawn beyond the grid, on the grid.</summary>
    private static float ReachOf(Color edge, float edgeWidth) => edge.A > 0 ? edgeWidth / 2 + IconDrawing.ShadowDrop + 1 : 1;

    /// <summary>
    /// In the units of the place, for callers that need to know how much room the edge and shadow
    /// take. It goes by the width alone.
    /// </summary>
    public static float ReachOf(Icon icon, SKRect place, Color edge, float edgeWidth) =>
        ReachOf(edge, edgeWidth) * place.Width / icon.Size.X;

    public void Draw(SKCanvas canvas, Icon icon, SKRect place, Color tint, Color edge, float edgeWidth)
    {
        if (tint.A <= 0 || place.Width <= 0 || place.Height <= 0) return;
        _image.Color = SKColors.White.WithAlpha(Color.Byte(tint.A));
        // White changes nothing when multiplied, so it needs no filter.
        bool isTinted = tint.R < 1 || tint.G < 1 || tint.B < 1;
        using SKColorFilter? filter = isTinted ? SKColorFilter.CreateBlendMode(tint.WithAlpha(1).ToSkia(), SKBlendMode.Modulate) : null;
        _image.ColorFilter = filter;
        Draw(canvas, icon, place, edge, edgeWidth);
        // The filter is disposed when this method ends, so the paint, which lives on, must not
        // keep it.
        _image.ColorFilter = null;
    }

    private void Draw(SKCanvas canvas, Icon icon, SKRect place, Color edge, float edgeWidth)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        // An icon that is turned, skewed, mirrored sideways or in perspective can't use an upright
        // image.
        if (matrix is not { ScaleX: > 0, SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 })
        {
            DrawShapes(canvas, icon, place, edge, edgeWidth);
            return;
        }
        // On whole pixels, so that the image and the shapes look the same and stay sharp.
        SKRect onScreen = matrix.MapRect(place);
        float x = MathF.Round(onScreen.Left), y = MathF.Round(onScreen.Top);
        Look look = new(icon, onScreen.Width.ToQuarters(), onScreen.Height.ToQuarters(), edge, edgeWidth);
        canvas.Save();
        // The place is already in pixels, so the canvas's own matrix would apply twice.
        canvas.ResetMatrix();
        // The image begins with its margin, so it is drawn that much further up and left to bring
        // the icon itself to x and y.
        if (_images.Get(look) is { } image) canvas.DrawImage(image, x - look.Margin, y - look.Margin, SKSamplingOptions.Default, _image);
        else DrawShapes(canvas, icon, SKRect.Create(x, y, look.Width, look.Height), edge, edgeWidth);
        canvas.Restore();
    }

    private void DrawWhole(SKCanvas canvas, Look look) =>
        DrawContent(canvas, look.Icon, SKRect.Create(look.Margin, look.Margin, look.Width, look.Height), look.Edge, look.EdgeWidth);

    private void DrawShapes(SKCanvas canvas, Icon icon, SKRect place, Color edge, float edgeWidth)
    {
        // Faded one by one, overlapping shapes would show through each other. The layer collects
        // them at full strength and is then faded and tinted as a whole.
        bool needsLayer = _image.Color.Alpha < 255 || _image.ColorFilter != null;
        if (needsLayer)
        {
            float margin = ReachOf(edge, edgeWidth) * Math.Max(place.Width / icon.Size.X, place.Height / icon.Size.Y);
            canvas.SaveLayer(SKRect.Inflate(place, margin, margin), _image);
        }
        DrawContent(canvas, icon, place, edge, edgeWidth);
        if (needsLayer) canvas.Restore();
    }

    private void DrawContent(SKCanvas canvas, Icon icon, SKRect place, Color edge, float edgeWidth)
    {
        IconDrawing drawing = _drawings.GetValue(icon, static i => new(i));
        // Remembers the depth of the stack, so that the last line undoes the translation and
        // scaling together.
        int saved = canvas.Save();
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / icon.Size.X, place.Height / icon.Size.Y);
        if (edge.A > 0)
        {
            // With an edge of width 6 this is 3 + 5 + 1 = 9 on the grid; a smaller layer could cut
            // the shadow off.
            float reach = ReachOf(edge, edgeWidth);
            canvas.SaveLayer(SKRect.Create(-reach, -reach, icon.Size.X + 2 * reach, icon.Size.Y + 2 * reach), _shadow);
            // Moves only the shadow, as the Restore below ends the shift with the layer. The edge
            // then covers the shadow, and the icon the edge.
            canvas.Translate(DownOn(canvas.TotalMatrix, IconDrawing.ShadowDrop));
            _shapes.Color = ShadowColor;
            drawing.DrawEdge(canvas, _shapes, edgeWidth);
            canvas.Restore();
            _shapes.Color = edge.ToSkia();
            drawing.DrawEdge(canvas, _shapes, edgeWidth);
        }
        drawing.Draw(canvas, _shapes);
        canvas.RestoreToCount(saved);
    }

    /// <summary>The way down on the screen, also while the icon turns.</summary>
    private static SKPoint DownOn(SKMatrix matrix, float length)
    {
        // The determinant: how much the matrix enlarges areas, negative if it mirrors.
        float size = matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY;
        // A matrix that flattens everything has no inverse, so there is no shift.
        if (size == 0) return default;
        // Together with the next line this is the inverse matrix applied to straight down, with
        // the scale taken out again. Upright at scale 2, a length of 5 becomes 5 * 2 / 4 = 2.5 and
        // the result (0, 5); after a quarter turn clockwise at scale 1 it is (5, 0), which the
        // canvas turns back to down.
        length *= MathF.Sqrt(MathF.Abs(size)) / size;
        return new(-matrix.SkewX * length, matrix.ScaleX * length);
    }

    // The darkest tone of the chrome: black would look dirty.
    internal static readonly SKColor ShadowColor = new(0x12, 0x31, 0x2F);

    public void Dispose()
    {
        _images.Dispose();
        _shapes.Dispose();
        _image.Dispose();
        _shadow.Dispose();
    }
}
