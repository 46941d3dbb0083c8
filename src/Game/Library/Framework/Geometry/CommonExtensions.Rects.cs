/*
 * Cuts, grows and shrinks rectangles for layouts, and finds points of UI rectangles in the world.
 * The methods answer new values and leave the given rectangle as it is. The splits keep the other
 * axis untouched, and their parts lie edge to edge without a gap. The world methods take a point
 * in the rectangle's local space and send it through ToWorld.
 */
using Engine;

namespace Varrow;

public static partial class CommonExtensions
{
    private const float IndentWidth = 15;

    /// <summary>
    /// A negative left margin moves the left edge inwards while the right one stays: indent 2 adds
    /// 30 to X and takes 30 from Width.
    /// </summary>
    public static Rect Indented(this Rect rect, int indent) => rect.Extended(0, 0, 0, -IndentWidth * indent);

    /// <summary>
    /// Each side is pushed outwards by its amount, negative ones inwards. Here top belongs to the
    /// edge at Y, whereas MiddleTop reads YMax. Nothing keeps the size from falling below zero.
    /// </summary>
    public static Rect Extended(this Rect rect, float top, float right, float bottom, float left) =>
        new(rect.X - left, rect.Y - top, rect.Width + left + right, rect.Height + top + bottom);

    public static Rect Extended(this Rect rect, float extends) => rect.Extended(extends, extends, extends, extends);

    /// <param name="ratio">The left one's part of the width.</param>
    public static (Rect Left, Rect Right) HSplit(this Rect rect, float ratio) => rect.HFixedSplit(rect.Width * ratio);

    /// <param name="width">The left one's.</param>
    public static (Rect Left, Rect Right) HFixedSplit(this Rect rect, float width) =>
        (rect with { Width = width }, rect with { X = rect.X + width, Width = rect.Width - width });

    /// <summary>Equal columns from left to right.</summary>
    public static Rect[] HSplit(this Rect rect, int count)
    {
        // An int argument picks this overload, a float the one with the ratio. Width 90 and count
        // 3 give columns of 30 at X, X + 30 and X + 60; count 0 gives an empty array.
        float width = rect.Width / count;
        return [.. Enumerable.Range(0, count).Select(i => rect with { X = rect.X + width * i, Width = width })];
    }

    /// <param name="ratio">The first one's part of the height.</param>
    public static (Rect First, Rect Second) VSplit(this Rect rect, float ratio)
    {
        // Height 80 and ratio 0.25 give 20 to the first part, at Y, and 60 to the second, at Y +
        // 20. The ratio is not clamped to 0 to 1.
        float height = rect.Height * ratio;
        return (rect with { Height = height }, rect with { Y = rect.Y + height, Height = rect.Height - height });
    }

    /// <summary>Equal rows, beginning at the rectangle's own place.</summary>
    public static Rect[] VSplit(this Rect rect, int count)
    {
        float height = rect.Height / count;
        return [.. Enumerable.Range(0, count).Select(i => rect with { Y = rect.Y + height * i, Height = height })];
    }

    public static Vector3 MiddleTop(this Rect rect) => new(rect.Center.X, rect.YMax, 0);

    public static Vector3 MiddleBottom(this Rect rect) => new(rect.Center.X, rect.Y, 0);

    // In the world:

    public static Vector3 Center(this UiRect transform) => transform.ToWorld.Point(transform.Rect.Center);

    public static Vector3 MiddleTop(this UiRect transform) => transform.ToWorld.Point(transform.Rect.MiddleTop());

    public static Vector3 MiddleBottom(this UiRect transform) => transform.ToWorld.Point(transform.Rect.MiddleBottom());

    /// <summary>From the lower left corner. Turned rectangles keep their size.</summary>
    public static Rect GetWorldRect(this UiRect rectTransform)
    {
        Rect local = rectTransform.Rect;
        // Only the corner goes through the whole transform. The size is just multiplied by the
        // scale, so 100 by 50 at scale 2 becomes 200 by 100 at any angle.
        return new((Vector2)rectTransform.ToWorld.Point(local.Min), local.Size * (Vector2)rectTransform.LossyScale);
    }

    public static Vector3 Shifted(this Vector3 v, float dx = 0, float dy = 0, float dz = 0) => v + new Vector3(dx, dy, dz);
}
