using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Makes picture files.</summary>
internal static class PictureWriter
{
    public static byte[] Write(Picture picture)
    {
        using SKBitmap bitmap = new(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++) bitmap.SetPixel(x, picture.Height - 1 - y, picture[x, y].ToSkia());
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
