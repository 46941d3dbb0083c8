using Engine;

namespace Varrow;

public static partial class CommonExtensions
{
    private const float IndentWidth = 15;

    public static Rect Indented(this Rect rect, int indent) =>
        new(rect.X + IndentWidth * indent, rect.Y, rect.Width - IndentWidth * indent, rect.Height);

    public static Rect Extended(this Rect rect, float top, float right, float bottom, float left) =>
        new(rect.X - left, rect.Y - top, rect.Width + left + right, rect.Height + top + bottom);

    public static Rect Extended(this Rect rect, float extends) => rect.Extended(extends, extends, extends, extends);

    public static (Rect Left, Rect Right) HSplit(this Rect rect, float ratio) => rect.HFixedSplit(rect.Width * ratio);

    public static (Rect Left, Rect Right) HFixedSplit(this Rect rect, float width) =>
        (rect with { Width = width }, rect with { X = rect.X + width, Width = rect.Width - width });

    /// <summary>Columns from left to right.</summary>
    public static Rect[] HSplit(this Rect rect, int count)
    {
        float width = rect.Width / count;
        return [.. Enumerable.Range(0, count).Select(i => rect with { X = rect.X + width * i, Width = width })];
    }

    /// <summary>The first begins where the rectangle does.</summary>
    public static (Rect First, Rect Second) VSplit(this Rect rect, float ratio)
    {
        float height = rect.Height * ratio;
        return (rect with { Height = height }, rect with { Y = rect.Y + height, Height = rect.Height - height });
    }

    /// <summary>Rows; the first begins where the rectangle does.</summary>
    public static Rect[] VSplit(this Rect rect, int count)
    {
        float height = rect.Height / count;
        return [.. Enumerable.Range(0, count).Select(i => rect with { Y = rect.Y + height * i, Height = height })];
    }

    public static Vector3 MiddleTop(this Rect rect) => new(rect.X + rect.Width / 2, rect.YMax, 0);

    public static Vector3 MiddleBottom(this Rect rect) => new(rect.X + rect.Width / 2, rect.YMin, 0);

    /// <summary>In the world.</summary>
    public static Vector3 Center(this UiRect transform) => Vector3.Lerp(transform.MiddleBottom(), transform.MiddleTop(), 0.5f);

    /// <inheritdoc cref="Center"/>
    public static Vector3 MiddleTop(this UiRect transform) => transform.PointToWorld(transform.Rect.MiddleTop());

    /// <inheritdoc cref="Center"/>
    public static Vector3 MiddleBottom(this UiRect transform) => transform.PointToWorld(transform.Rect.MiddleBottom());

    /// <summary>The place of the lower left corner and the size in the world.</summary>
    public static Rect GetWorldRect(this UiRect rectTransform)
    {
        Vector3 corner = rectTransform.PointToWorld(new(rectTransform.Rect.XMin, rectTransform.Rect.YMin, 0));
        return new((Vector2)corner, rectTransform.Size * (Vector2)rectTransform.LossyScale);
    }
}
