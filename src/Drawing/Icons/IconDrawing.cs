/*
 * Converts the shapes of an icon into Skia outlines once, in the constructor, and keeps them with
 * colour, line width and softness. Draw paints them in their own colours; DrawEdge paints the
 * solid ones thicker, in the colour that the caller put into the paint. Coordinates stay on the
 * icon's grid, so the caller scales the canvas first.
 */
using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>An icon's shapes as outlines, ready to be painted at any size.</summary>
internal sealed class IconDrawing
{
    /// <summary>Cut corners are a little round, and neighbours overlap a little, so that no gap shows between them.</summary>
    private const float Softness = 1.2f;

    /// <summary>How far the shadow of a sticker falls, on the grid.</summary>
    public const float ShadowDrop = 5;

    /// <param name="Width">0 for a filled outline.</param>
    private readonly record struct Stroke(SKPath Outline, Color Color, float Width, float Softness);

    /// <summary>
    /// In the order of the icon's shapes, which is the order of painting: later ones cover earlier
    /// ones.
    /// </summary>
    private readonly List<Stroke> _strokes = [];
    private readonly Icon _icon;

    public IconDrawing(Icon icon)
    {
        _icon = icon;
        foreach (Icon.Shape shape in icon.Shapes) Add(shape);
    }

    private void Add(Icon.Shape shape)
    {
        if (shape is Icon.Block block)
        {
            // A block becomes several filled strokes, and its origin lies in the middle of the
            // icon. Half the softness is enough to close the seams, since both neighbours reach
            // over them.
            foreach ((SKPath face, Color color) in BlockFaces.Of(block, _icon.Size / 2)) _strokes.Add(new(face, color, 0, Softness / 2));
            return;
        }
        using SKPathBuilder builder = new();
        // What a case doesn't set stays 0: a filled outline with sharp corners, not turned.
        float width = 0, softness = 0, turn = 0;
        switch (shape)
        {
            case Icon.Circle circle:
                builder.AddCircle(circle.At.X, circle.At.Y, circle.Radius, SKPathDirection.Clockwise);
                // A width above 0 makes a ring, 0 a disc.
                width = circle.Width;
                break;
            case Icon.Box box:
                SKRect place = SKRect.Create(box.At.X, box.At.Y, box.Size.X, box.Size.Y);
                builder.AddRoundRect(place, box.Radius, box.Radius, SKPathDirection.Clockwise);
                turn = box.Turn;
                break;
            case Icon.Polygon polygon:
                builder.AddPoly(Points(polygon.Points), true);
                softness = Softness;
                break;
            case Icon.Line line:
                builder.AddPoly(Points(line.Points), false);
                width = line.Width;
                break;
            // Path data that can't be parsed gives null and matches no case, so the outline stays
            // empty and paints nothing.
            case Icon.Path path when SKPath.ParseSvgPathData(path.D) is { } outline:
                builder.AddPath(outline);
                (width, turn) = (path.Width, path.Turn);
                break;
        }
        SKPath drawn = builder.Detach();
        // Turns about the middle of the icon, not of the shape, so a shape off the middle also
        // changes its place.
        if (turn != 0) drawn.Transform(SKMatrix.CreateRotationDegrees(turn, _icon.Size.X / 2, _icon.Size.Y / 2));
        _strokes.Add(new(drawn, shape.Color, width, softness));
    }

    private static SKPoint[] Points(List<Vector2> points) => [.. points.Select(p => p.ToSkia())];

    public void Draw(SKCanvas canvas, SKPaint paint)
    {
        foreach (Stroke stroke in _strokes)
        {
            paint.Color = stroke.Color.ToSkia();
            Draw(canvas, stroke, paint, 0);
        }
    }

    /// <summary>Every solid shape, thickened, in one colour: together they make the edge of a sticker.</summary>
    public void DrawEdge(SKCanvas canvas, SKPaint paint, float width)
    {
        // Translucent shapes, such as a gleam or a shade, don't count for the silhouette.
        foreach (Stroke stroke in _strokes)
            if (stroke.Color.A >= 1) Draw(canvas, stroke, paint, width);
    }

    private static void Draw(SKCanvas canvas, in Stroke stroke, SKPaint paint, float thicker)
    {
        // A line grows by the full amount: width 4 with 6 more gives 10, 3 on either side. A
        // filled shape gets a stroke of the greater of the two, so 6 also adds 3 all round, and
        // without an edge only its softness remains.
        float line = stroke.Width > 0 ? stroke.Width + thicker : Math.Max(stroke.Softness, thicker);
        paint.Style = stroke.Width > 0 ? SKPaintStyle.Stroke : line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = line;
        canvas.DrawPath(stroke.Outline, paint);
    }
}
