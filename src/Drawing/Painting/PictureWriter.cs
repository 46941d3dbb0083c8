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
        using SKImage image = PixelImage.ImageOf(picture);
        using SKData data = image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
