using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>A picture's pixels as the drawing library wants them, made anew when they change.</summary>
internal sealed class PixelImage(Picture picture)
{
    private SKImage? _image, _lines;
    private int _version;

    public SKImage Now
    {
        get
        {
            if (_image != null && _version == picture.Version) return _image;
            _version = picture.Version;
            _image?.Dispose();
            _lines?.Dispose();
            _lines = null;
            return _image = ImageOf(picture);
        }
    }

    /// <summary>Only its lines, in white.</summary>
    public SKImage Lines => Now is var image && _lines != null ? _lines : _lines = PixelLines.Of(image);

    /// <summary>The rows of a picture go up, those of an image down.</summary>
    public static SKImage ImageOf(Picture picture)
    {
        int row = picture.Width * 4;
        byte[] turned = new byte[row * picture.Height];
        for (int y = 0; y < picture.Height; y++)
            picture.Bytes.Slice((picture.Height - 1 - y) * row, row).CopyTo(turned.AsSpan(y * row));
        return SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), turned);
    }
}
