using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Draws the interface onto a canvas, whatever stands behind it.</summary>
public sealed class UiPainter : IDisposable
{
    /// <summary>Draws all canvases of the loaded scenes in their order.</summary>
    [DeclaredOnly]
    public void Draw(SKCanvas canvas, Vector2Int size) { }

    public void Dispose() { }
}
