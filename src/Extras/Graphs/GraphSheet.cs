/*
 * Collects quads in one mesh and texts in child labels, both placed from the upper left corner.
 * Lines and strips are turned into quads, and each quad ends in Add, which flips y for the mesh.
 * Clear starts an empty mesh and hides the labels, which Write then takes up again in order.
 */
using Engine;

namespace OstrelExtra.Graphing;

/// <summary>What a graph is drawn on: lines, rectangles and texts, by places from the upper left corner whose y grows downward.</summary>
public sealed class GraphSheet : UiImage
{
    private const float LineWidth = 1.5f;

    private readonly List<UiLabel> _labels = [];
    /// <summary>
    /// Counts the labels in use since the last Clear; the ones from this index on are hidden and
    /// free to reuse.
    /// </summary>
    private int _texts;

    public Rect Room => new(Vector2.Zero, UiRect!.Size);

    /// <summary>Takes everything away.</summary>
    public void Clear()
    {
        OwnMesh = new();
        _texts = 0;
        foreach (UiLabel label in _labels) label.Object.Active = false;
    }

    public void GLQuad(Rect rect, Color colour)
    {
        if (colour.A > 0) Add(rect.Min, new(rect.XMax, rect.YMin), rect.Max, new(rect.XMin, rect.YMax), colour);
    }

    public void GLLine(Vector2 a, Vector2 b, Color colour)
    {
        if (colour.A <= 0 || a == b) return;
        // Both ends reach half a width further, so that the pieces of a strip overlap at their
        // joints. From (0, 0) to (10, 0) the quad spans -0.75 to 10.75 by -0.75 to 0.75.
        Vector2 along = (b - a).Normalized * (LineWidth / 2), aside = new(-along.Y, along.X);
        Add(a - along + aside, b + along + aside, b + along - aside, a - along - aside, colour);
    }

    /// <summary>Draws one line through all points.</summary>
    public void GLLineStrip(Color colour, IReadOnlyList<Vector2> points)
    {
        for (int i = 1; i < points.Count; i++) GLLine(points[i - 1], points[i], colour);
    }

    /// <summary>Stands over all lines, and may be longer than its room.</summary>
    public void Write(Rect room, string text, GraphTextStyle style, Align align)
    {
        if (_texts == _labels.Count) _labels.Add(SceneObject.NewRect("text", Object).Add<UiLabel>());
        UiLabel label = _labels[_texts++];
        label.Object.Active = true;
        UiRect place = label.UiRect!;
        // With both anchors in the upper left corner, SizeDelta is the size itself, and only y
        // needs its sign turned.
        place.SetAnchors(new(0, 1), new(0, 1));
        place.Pivot = new(0, 1);
        place.AnchoredPosition = new(room.XMin, -room.YMin);
        place.SizeDelta = room.Size;
        (label.Align, label.Wrap, label.Size, label.Color) = (align, false, style.size, style.color);
        if (style.style.HasFlag(GraphFontStyle.Bold)) text = $"<b>{text}</b>";
        label.Text = style.style.HasFlag(GraphFontStyle.Italic) ? $"<i>{text}</i>" : text;
    }

    private void Add(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color colour)
    {
        Rect own = UiRect!.Rect;
        UiMesh mesh = OwnMesh ??= new();
        int first = mesh.Corners.Count;
        foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[a, b, c, d])
            mesh.Corners.Add(new(new(own.XMin + corner.X, own.YMax - corner.Y), colour, default));
        // The two triangles share the diagonal from a to c, so the corners must be given in order
        // around the quad.
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 2, 3, 0]) mesh.Triangles.Add((ushort)(first + corner));
        MarkChanged();
    }
}
