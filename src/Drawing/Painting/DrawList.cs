using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Walks through the interface and notes what there is to draw, from back to front.</summary>
internal sealed class DrawList
{
    public List<DrawItem> Items { get; } = [];

    public void Clear() => Items.Clear();

    /// <param name="toScreen">From the world to pixels of the screen, y downwards.</param>
    public void Add(UiRect root, in Matrix4 toScreen, SKRectI screen) => Add(root, toScreen, screen, 1, default);

    /// <param name="sunk">How far the pressed buttons around it push it down, in the world.</param>
    private void Add(UiRect rect, in Matrix4 toScreen, SKRectI clip, float opacity, Vector3 sunk)
    {
        if (!rect.Object.ActiveInScene) return;
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        Vector3 sunkHere = sunk;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not UiGraphic { IsOn: true } graphic) continue;
            Add(graphic, rect, toScreen, clip, opacity, sunk);
            if (graphic is UiShape { Sink: > 0 } shape) sunkHere += rect.VectorToWorld(new(0, -shape.Sink, 0));
        }
        for (int i = 0; i < rect.Children.Count; i++)
            if (rect.Children[i] is UiRect child) Add(child, toScreen, clip, opacity, sunkHere);
    }

    private void Add(UiGraphic graphic, UiRect rect, in Matrix4 toScreen, SKRectI clip, float opacity, Vector3 sunk)
    {
        Color color = graphic.ShownColor;
        color.A *= opacity;
        if (color.A <= 0) return;
        Matrix4 place = rect.ToWorld;
        place.M03 += sunk.X;
        place.M13 += sunk.Y;
        place.M23 += sunk.Z;
        SKMatrix matrix = (toScreen * place).ToSkia(rect.Rect);
        SKRect reach = GraphicPainter.ReachOf(graphic, rect.Size);
        SKRectI area = SKRectI.Ceiling(matrix.MapRect(reach), true);
        area.Intersect(clip);
        if (area.Width <= 0 || area.Height <= 0) return;
        Items.Add(new(graphic, matrix, rect.Size, area, color, graphic.ContentVersion));
    }
}
