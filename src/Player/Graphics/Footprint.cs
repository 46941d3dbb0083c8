using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>
/// Where a thing and its shadow can be seen: between two columns of pixels, two rows, and two lines along each of the
/// ground's axes, since long things lie along these.
/// </summary>
/// <param name="Slopes">How far each of those lines goes to the right for a row upwards.</param>
internal readonly record struct Footprint(N.Vector4 Low, N.Vector4 High, Vector2 Slopes)
{
    /// <summary>The columns between which it lies in some rows; the first is higher than the last if it doesn't.</summary>
    public (float First, float Last) ColumnsIn(float low, float high)
    {
        Vector2 before = Slopes * low, after = Slopes * high;
        float first = MathF.Max(Low.Z + MathF.Min(before.X, after.X), Low.W + MathF.Min(before.Y, after.Y));
        float last = MathF.Min(High.Z + MathF.Max(before.X, after.X), High.W + MathF.Max(before.Y, after.Y));
        return (MathF.Max(Low.X, first), MathF.Min(High.X, last));
    }
}

/// <summary>Finds the footprints of things in a view. With perspective they are only rectangles.</summary>
internal readonly struct Footprints
{
    /// <summary>Soft edges and rounding reach a little further than the boxes.</summary>
    private const float Margin = 4;

    private readonly CameraView _view;
    private readonly Vector2 _slopes;

    /// <summary>
    /// What a step along each axis of the world adds to column, row, and both places across the ground's axes. Where shadows fall, a step up adds
    /// something else.
    /// </summary>
    private readonly N.Vector4 _x, _up, _z, _fall;
    private readonly N.Vector4 _start, _margin;

    public Footprints(in CameraView view)
    {
        _view = view;
        Matrix4 toClip = view.ToClip;
        Vector2 half = (Vector2)view.Size / 2;
        Vector2 x = InPixels(toClip.AxisX), z = InPixels(toClip.AxisZ);
        _slopes = new(SlopeOf(x), SlopeOf(z));
        (_x, _up, _z) = (Measure(x), Measure(InPixels(toClip.AxisY)), Measure(z));
        _fall = _x * Item.Fall.M01 + _z * Item.Fall.M21;
        _start = Measure(InPixels(toClip.Translation) + half);
        _margin = new(Margin, Margin, Margin * (1 + MathF.Abs(_slopes.X)), Margin * (1 + MathF.Abs(_slopes.Y)));

        Vector2 InPixels(Vector3 inClip) => Vector2.Scale((Vector2)inClip, half);
    }

    public Footprint Of(in Item item)
    {
        if (!_view.SlidesFlat)
        {
            RectInt pixels = _view.PixelsOf(Item.WithShadow(item.Box));
            // None have no end.
            N.Vector4 first = new(pixels.XMin, pixels.YMin, pixels.XMin, pixels.XMin), last = new(pixels.XMax, pixels.YMax, pixels.XMax, pixels.XMax);
            return new(first, last - N.Vector4.One, Vector2.Zero);
        }
        Matrix4 place = item.Copy.Place;
        Box box = item.Mesh.Box;
        Vector3 middle = place.Point(box.Center), x = place.AxisX * box.Extents.X, y = place.AxisY * box.Extents.Y, z = place.AxisZ * box.Extents.Z;
        N.Vector4 stands = _start + Along(middle, _up), half = _margin + Reach(x, _up) + Reach(y, _up) + Reach(z, _up);
        N.Vector4 falls = _start + Along(middle, _fall), halfFallen = _margin + Reach(x, _fall) + Reach(y, _fall) + Reach(z, _fall);
        return new(N.Vector4.Min(stands - half, falls - halfFallen), N.Vector4.Max(stands + half, falls + halfFallen), _slopes);
    }

    private N.Vector4 Reach(Vector3 way, N.Vector4 up) => N.Vector4.Abs(Along(way, up));

    private N.Vector4 Along(Vector3 way, N.Vector4 up) => _x * way.X + up * way.Y + _z * way.Z;

    private N.Vector4 Measure(Vector2 pixels) => new(pixels.X, pixels.Y, pixels.X - _slopes.X * pixels.Y, pixels.X - _slopes.Y * pixels.Y);

    /// <summary>An axis that lies flat in the picture tells nothing more than the rows do.</summary>
    private static float SlopeOf(Vector2 axis) => MathF.Abs(axis.Y) > MathF.Abs(axis.X) / 100 ? axis.X / axis.Y : 0;
}
