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
        Picture picture = new(bitmap.Width, bitmap.Height);
        SKColor[] pixels = bitmap.Pixels;
        byte[] bytes = new byte[pixels.Length * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            SKColor c = pixels[(bitmap.Height - 1 - i / bitmap.Width) * bitmap.Width + i % bitmap.Width];
            (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) = (c.Red, c.Green, c.Blue, c.Alpha);
        }
        picture.Fill(bytes);
        return picture;
    }
}
