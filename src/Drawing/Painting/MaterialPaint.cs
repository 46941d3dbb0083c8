using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Lays a finished graphic over the picture as its material asks.</summary>
internal sealed class MaterialPaint : IDisposable
{
    private readonly SKPaint _paint = new();

    /// <summary>Draws go to a layer of their own until the canvas is restored.</summary>
    public void Begin(SKCanvas canvas, Material material)
    {
        Color color = material.Color;
        using SKColorFilter filter = SKColorFilter.CreateColorMatrix(MatrixOf(color, material.Grey));
        _paint.ColorFilter = filter;
        _paint.BlendMode = material.Surface == Surface.Light ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        canvas.SaveLayer(_paint);
        _paint.ColorFilter = null;
    }

    /// <summary>Each row makes one channel of the result; the eye takes green for brighter than red and blue.</summary>
    private static float[] MatrixOf(Color tint, float grey)
    {
        float r = 0.30f * grey, g = 0.59f * grey, b = 0.11f * grey, own = 1 - grey;
        return
        [
            (r + own) * tint.R, g * tint.R, b * tint.R, 0, 0,
            r * tint.G, (g + own) * tint.G, b * tint.G, 0, 0,
            r * tint.B, g * tint.B, (b + own) * tint.B, 0, 0,
            0, 0, 0, tint.A, 0,
        ];
    }

    public void Dispose() => _paint.Dispose();
}
