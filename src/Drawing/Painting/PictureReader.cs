using Engine;
using SkiaSharp;

namespace Drawing;

/// <summary>Reads picture files.</summary>
internal static class PictureReader
{
    public static Picture? Read(Stream stream)
    {
        SKData file = SKData.Create(stream);
        using SKCodec? codec = SKCodec.Create(file);
        return codec == null ? null : new(codec.Info.Width, codec.Info.Height, () => PixelsOf(file));
    }

    private static byte[] PixelsOf(SKData file)
    {
        using SKCodec codec = SKCodec.Create(file);
        SKImageInfo info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        byte[] rising = new byte[info.BytesSize];
        using SKBitmap? bitmap = SKBitmap.Decode(codec, info);
        if (bitmap == null) return rising;
        // The rows of a picture go up, those of a file down.
        ReadOnlySpan<byte> pixels = bitmap.GetPixelSpan();
        for (int y = 0; y < info.Height; y++) pixels.Slice(y * info.RowBytes, info.RowBytes).CopyTo(rising.AsSpan((info.Height - 1 - y) * info.RowBytes));
        return rising;
    }
}
