using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Reads picture files.</summary>
internal static class PictureReader
{
    public static Picture? Read(Stream stream)
    {
        using SKCodec? codec = SKCodec.Create(stream);
        if (codec == null) return null;
        SKImageInfo info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using SKBitmap? bitmap = SKBitmap.Decode(codec, info);
        if (bitmap == null) return null;
        Picture picture = new(info.Width, info.Height);
        // The rows of a picture go up, those of a file down.
        ReadOnlySpan<byte> pixels = bitmap.GetPixelSpan();
        byte[] rising = new byte[info.BytesSize];
        for (int y = 0; y < info.Height; y++) pixels.Slice(y * info.RowBytes, info.RowBytes).CopyTo(rising.AsSpan((info.Height - 1 - y) * info.RowBytes));
        picture.Fill(rising);
        return picture;
    }
}
