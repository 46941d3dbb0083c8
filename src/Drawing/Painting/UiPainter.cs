using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Draws the interface onto a canvas, whatever stands behind it.</summary>
public sealed class UiPainter : IDisposable
{
    private readonly GraphicPainter _graphics = new();
    private readonly DrawList _list = new();
    private readonly UiLayer _layer;

    public UiPainter() => _layer = new(_graphics);

    /// <summary>Draws all canvases of the loaded scenes in their order.</summary>
    [DeclaredOnly]
    public void Draw(SKCanvas canvas, Vector2Int size) { }

    /// <summary>Draws one tree of the interface, as large as it fits.</summary>
    public void Draw(SKCanvas canvas, Vector2Int size, UiRect root)
    {
        float scale = Math.Min(size.X / root.Size.X, size.Y / root.Size.Y);
        Vector2 middle = root.Rect.Center;
        Matrix4 toScreen = Matrix4.Translate(new(size.X / 2f, size.Y / 2f, 0)) * Matrix4.Scale(new(scale, -scale, 1))
            * Matrix4.Translate(-(Vector3)middle) * root.FromWorld;
        _list.Clear();
        _list.Add(root, toScreen, SKRectI.Create(size.X, size.Y));
        _layer.Draw(canvas, new(size.X, size.Y), _list);
    }

    public void Dispose()
    {
        _layer.Dispose();
        _graphics.Dispose();
    }
}
