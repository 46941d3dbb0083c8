using Engine;

namespace Player.Graphics;

/// <summary>Parts of the picture that a pass makes.</summary>
internal static class PassArea
{
    /// <summary>Soft edges and rounding reach a little further than the boxes.</summary>
    private const int Margin = 4;

    /// <summary>The pixels that a box can cover, from the lower left.</summary>
    public static RectInt PixelsOf(PassView view, Vector2Int size, in Box box)
    {
        Box clip = view.InPicture(box);
        return Cut(
            (int)MathF.Floor((clip.Min.X + 1) / 2 * size.X) - Margin, (int)MathF.Floor((clip.Min.Y + 1) / 2 * size.Y) - Margin,
            (int)MathF.Ceiling((clip.Max.X + 1) / 2 * size.X) + Margin, (int)MathF.Ceiling((clip.Max.Y + 1) / 2 * size.Y) + Margin, size);
    }

    /// <summary>The view of a part of the picture alone, to tell what stands in it.</summary>
    public static PassView ViewOf(RectInt pixels, PassView whole, Vector2Int size)
    {
        Vector2 scale = new((float)size.X / pixels.Width, (float)size.Y / pixels.Height);
        Vector2 middle = new((pixels.X + pixels.Width / 2f) / size.X * 2 - 1, (pixels.Y + pixels.Height / 2f) / size.Y * 2 - 1);
        Matrix4 part = Matrix4.Scale(new(scale.X, scale.Y, 1)) * Matrix4.Translate(new(-middle.X, -middle.Y, 0));
        return new(part * whole.ToClip);
    }

    private static RectInt Cut(int left, int bottom, int right, int top, Vector2Int size)
    {
        left = Math.Clamp(left, 0, size.X);
        bottom = Math.Clamp(bottom, 0, size.Y);
        return new(left, bottom, Math.Clamp(right, left, size.X) - left, Math.Clamp(top, bottom, size.Y) - bottom);
    }
}
