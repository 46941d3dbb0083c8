using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Reads picture files.</summary>
internal static class PictureReader
{
    public static Picture? Read(Stream stream)
    {
        using SKBitmap? bitmap = SKBitmap.Decode(stream);
        if (bitmap == null) return null;
        SKColor[] from = bitmap.Pixels;
        Color[] pixels = new Color[from.Length];
        for (int i = 0; i < from.Length; i++)
        {
            SKColor c = from[(bitmap.Height - 1 - i / bitmap.Width) * bitmap.Width + i % bitmap.Width];
            pixels[i] = Color.FromBytes(c.Red, c.Green, c.Blue, c.Alpha);
        }
        return new(bitmap.Width, bitmap.Height, pixels);
    }
}
