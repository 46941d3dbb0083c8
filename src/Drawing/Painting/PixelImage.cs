using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>A picture's pixels as the drawing library wants them, made anew when they change.</summary>
internal sealed class PixelImage(Picture picture)
{
    private SKImage? _image, _lines;
    private int _version;
    private double _drawnAt;

    /// <summary>Counts up when the pixels change.</summary>
    public int Version => picture.Version;

    /// <summary>Its <see cref="Lines"/> are drawn, too.</summary>
    public bool HasLines { get; set; }

    private bool IsUpToDate => _image != null && _version == picture.Version;

    /// <summary>Drawing it would take a moment.</summary>
    public bool IsPacked => !IsUpToDate && picture.IsPacked || HasLines && !(IsUpToDate && _lines != null);

    public SKImage Now
    {
        get
        {
            _drawnAt = FrameTime.RealSeconds;
            if (IsUpToDate) return _image!;
            Drop();
            _version = picture.Version;
            return _image = ImageOf(picture);
        }
    }

    /// <summary>Gets ready what drawing it takes.</summary>
    public void Unpack() => _ = HasLines ? Lines : Now;

    /// <summary>Lets go of the pixels if nobody has drawn them for so long. The picture still has them.</summary>
    public void Rest(double seconds)
    {
        if (_image != null && FrameTime.RealSeconds - _drawnAt > seconds) Drop();
    }

    private void Drop()
    {
        _image?.Dispose();
        _lines?.Dispose();
        _image = _lines = null;
    }

    /// <summary>The lines of the picture, in white.</summary>
    public SKImage Lines => Now is var image && _lines != null ? _lines : _lines = PixelLines.Of(image);

    /// <summary>The rows of a picture go up, those of an image down; and it is drawn faster if its colours are multiplied by alpha.</summary>
    public static unsafe SKImage ImageOf(Picture picture)
    {
        SKImageInfo info = new(picture.Width, picture.Height);
        using SKSurface surface = SKSurface.Create(info);
        surface.Canvas.Scale(1, -1, 0, picture.Height / 2f);
        fixed (byte* pixels = picture.Bytes)
        {
            using SKImage rising = SKImage.FromPixels(info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul), (nint)pixels);
            surface.Canvas.DrawImage(rising, 0, 0, SKSamplingOptions.Default);
        }
        return surface.Snapshot();
    }
}
