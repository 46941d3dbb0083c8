/*
 * Turns a block into up to three flat outlines with their sunlit colours: the top, the side at low
 * x and the side at low z. Points are projected without perspective, so size doesn't depend on
 * distance.
 */
using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>The faces of a box that the game's camera sees, on an icon's grid.</summary>
internal static class BlockFaces
{
    // The camera looks along x and z alike, and down by 46 degrees.
    private static readonly float Side = MathF.Sqrt(0.5f);
    /// <summary>
    /// About 0.51 and 0.69: how far a step along x or z, and a step along y, moves a point up the
    /// icon.
    /// </summary>
    private static readonly float Depth = Side * MathF.Sin(46 * MathF.PI / 180), Height = MathF.Cos(46 * MathF.PI / 180);

    public static IEnumerable<(SKPath Outline, Color Color)> Of(Icon.Block block, Vector2 middle)
    {
        // At is the middle of the bottom, so only x and z are halved. A size of (2, 3, 2) at the
        // origin reaches from (-1, 0, -1) to (1, 3, 1).
        Vector3 size = block.Size, low = block.At - new Vector3(size.X / 2, 0, size.Z / 2), high = low + size;
        // x leads right and z left, and both lead up. Heights are subtracted because y grows
        // downwards on the canvas.
        SKPoint On(float x, float y, float z) => new(middle.X + (x - z) * Side, middle.Y - (x + z) * Depth - y * Height);

        // A face without area is left out: a block of height 0 gives only its top.
        if (size.X > 0 && size.Z > 0)
            yield return (Face(On(low.X, high.Y, low.Z), On(high.X, high.Y, low.Z), On(high.X, high.Y, high.Z), On(low.X, high.Y, high.Z)),
                Sunlight.On(block.Color, Vector3.Up));
        if (size.Y > 0 && size.Z > 0)
            yield return (Face(On(low.X, low.Y, low.Z), On(low.X, high.Y, low.Z), On(low.X, high.Y, high.Z), On(low.X, low.Y, high.Z)),
                Sunlight.On(block.Color, Vector3.Left));
        if (size.X > 0 && size.Y > 0)
            yield return (Face(On(low.X, low.Y, low.Z), On(high.X, low.Y, low.Z), On(high.X, high.Y, low.Z), On(low.X, high.Y, low.Z)),
                Sunlight.On(block.Color, Vector3.Back));
    }

    private static SKPath Face(SKPoint a, SKPoint b, SKPoint c, SKPoint d)
    {
        using SKPathBuilder builder = new();
        builder.AddPoly([a, b, c, d], true);
        return builder.Detach();
    }
}
