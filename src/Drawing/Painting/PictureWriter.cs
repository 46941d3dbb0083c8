using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Makes PNG files.</summary>
public static class PictureWriter
{
    public static void Save(SKImage image, string file)
    {
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream stream = File.Create(file);
        data.SaveTo(stream);
    }

    internal static byte[] Write(Picture picture)
    {
        using SKBitmap bitmap = new(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++) bitmap.SetPixel(x, picture.Height - 1 - y, picture[x, y].ToSkia());
        using SKData data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
