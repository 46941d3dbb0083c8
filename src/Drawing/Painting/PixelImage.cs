using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>A picture's pixels as the drawing library wants them, made anew when they change.</summary>
internal sealed class PixelImage(Picture picture)
{
    private SKImage? _image;
    private int _version;

    public SKImage Now
    {
        get
        {
            if (_image != null && _version == picture.Version) return _image;
            _version = picture.Version;
            _image?.Dispose();
            return _image = Make();
        }
    }

    private SKImage Make()
    {
        SKColor[] pixels = new SKColor[picture.Width * picture.Height];
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                pixels[y * picture.Width + x] = picture[x, picture.Height - 1 - y].ToSkia();
        SKImageInfo info = new(picture.Width, picture.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        return SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes<SKColor>(pixels));
    }
}
