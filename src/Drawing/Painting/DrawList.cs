using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Walks through the interface and notes what there is to draw, from back to front.</summary>
internal sealed class DrawList
{
    public List<DrawItem> Items { get; } = [];

    public void Clear() => Items.Clear();

    /// <param name="toScreen">From the world to pixels of the screen, y downwards.</param>
    /// <param name="opacity">Of everything above the root.</param>
    public void Add(UiRect root, in Matrix4 toScreen, SKRectI screen, float opacity) =>
        AddContent(root, toScreen, screen, opacity, default);

    private void AddContent(UiRect rect, in Matrix4 toScreen, SKRectI clip, float opacity, Vector3 sunk)
    {
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        Vector3 sunkBelow = sunk;
        SKRectI clipBelow = clip;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsOn) continue;
            switch (components[i])
            {
                case UiGroup group:
                    opacity = group.IgnoreParents ? group.Opacity : opacity * group.Opacity;
                    break;
                // A frame keeps its shadow, whatever it cuts off.
                case UiMask mask:
                    SKRect area = Place(rect, toScreen, sunk).ToSkia(rect.Rect).MapRect(InRect(mask.Area, rect.Rect));
                    clipBelow = SKRectI.Intersect(clip, SKRectI.Round(area));
                    break;
                // Under a pressed button the children go down with the face.
                case UiShape { Sink: > 0 } shape:
                    sunkBelow += rect.VectorToWorld(new(0, -shape.Sink, 0));
                    break;
            }
        }
        for (int i = 0; i < components.Count; i++)
            if (components[i] is UiGraphic { IsOn: true } graphic) Add(graphic, rect, toScreen, clip, opacity, sunk);
        for (int i = 0; i < rect.Children.Count; i++)
            if (rect.Children[i] is UiRect child && IsShownBelow(child)) AddContent(child, toScreen, clipBelow, opacity, sunkBelow);
    }

    private static bool IsShownBelow(UiRect rect) =>
        rect.Object.ActiveInScene && (rect.OwnCanvas is null or { IsOn: true, DrawsAlone: false });

    private static Matrix4 Place(UiRect rect, in Matrix4 toScreen, Vector3 sunk)
    {
        Matrix4 place = rect.ToWorld;
        (place.M03, place.M13, place.M23) = (place.M03 + sunk.X, place.M13 + sunk.Y, place.M23 + sunk.Z);
        return toScreen * place;
    }

    private static SKRect InRect(Rect area, Rect rect) =>
        new(area.XMin - rect.XMin, rect.YMax - area.YMax, area.XMax - rect.XMin, rect.YMax - area.YMin);

    private void Add(UiGraphic graphic, UiRect rect, in Matrix4 toScreen, SKRectI clip, float opacity, Vector3 sunk)
    {
        Color color = graphic.ShownColor;
        color.A *= opacity;
        if (color.A <= 0) return;
        SKMatrix matrix = Place(rect, toScreen, sunk).ToSkia(rect.Rect);
        if (IsNeverMirrored(graphic) && matrix.ScaleX * matrix.ScaleY < matrix.SkewX * matrix.SkewY)
            matrix = matrix.PreConcat(SKMatrix.CreateScale(-1, 1, rect.Size.X / 2, 0));
        SKRect reach = GraphicPainter.ReachOf(graphic, rect.Size);
        SKRectI area = SKRectI.Ceiling(matrix.MapRect(reach), true);
        area.Intersect(clip);
        if (area.Width <= 0 || area.Height <= 0) return;
        Material? material = graphic.ShownMaterial;
        Items.Add(new(graphic, matrix, rect.Size, area, color, material, (graphic.ContentVersion, VersionOfParts(graphic, material))));
    }

    private static bool IsNeverMirrored(UiGraphic graphic) =>
        graphic is UiLabel or UiImage { OwnMesh: null, ShownSprite: not (null or { isDirected: true }) };

    /// <summary>Counts the changes in what the graphic only refers to.</summary>
    private static int VersionOfParts(UiGraphic graphic, Material? material)
    {
        Picture? picture = graphic is UiImage { ShownSprite: { } sprite } ? sprite.Picture : null;
        return (material?.Values.Version ?? 0) + (picture?.Version ?? 0);
    }
}
