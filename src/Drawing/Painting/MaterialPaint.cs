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
        // Half of it on each side looks as wide as all of it.
        using SKImageFilter? blur = material.Blur > 0 ? SKImageFilter.CreateBlur(material.Blur / 2, material.Blur / 2) : null;
        (_paint.ColorFilter, _paint.ImageFilter) = (filter, blur);
        _paint.BlendMode = material.Surface == Surface.Light ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        canvas.SaveLayer(_paint);
        (_paint.ColorFilter, _paint.ImageFilter) = (null, null);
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
