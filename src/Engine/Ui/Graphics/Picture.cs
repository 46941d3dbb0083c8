using System.Buffers;
using System.IO.Compression;

namespace Engine;

/// <summary>Pixels in memory, from a file or made by code. It needs no graphics device.</summary>
public sealed class Picture
{
    private readonly Lock _access = new();

    // The one or the other.
    private byte[]? _bytes;
    private Func<byte[]>? _unpack;

    public Picture(int width, int height) => (Width, Height, _bytes) = (width, height, new byte[width * height * 4]);

    /// <param name="pixels">Row by row from the lower left corner.</param>
    public Picture(int width, int height, params ReadOnlySpan<Color> pixels) : this(width, height)
    {
        if (pixels.Length != width * height) throw new ArgumentException($"{width} x {height} pixels expected, {pixels.Length} given.");
        for (int i = 0; i < pixels.Length; i++) Write(i, pixels[i]);
    }

    /// <param name="unpack">Makes the <see cref="Bytes"/>, on any thread, whenever they are wanted.</param>
    public Picture(int width, int height, Func<byte[]> unpack) => (Width, Height, _unpack) = (width, height, unpack);

    /// <summary>Reads PNG, JPEG and the like. The drawing side fills it in.</summary>
    public static Func<Stream, Picture?>? Reader { get; set; }

    /// <summary>Makes a PNG file. The drawing side fills it in.</summary>
    public static Func<Picture, byte[]>? Writer { get; set; }

    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Counts up when pixels change.</summary>
    public int Version { get; private set; }

    /// <summary>The <see cref="Bytes"/> take a moment.</summary>
    public bool IsPacked => _unpack != null;

    /// <summary>Red, green, blue and alpha of each pixel, row by row from the lower left corner.</summary>
    public ReadOnlySpan<byte> Bytes
    {
        get
        {
            lock (_access) return _bytes ?? _unpack!();
        }
    }

    /// <summary>x from the left, y from the bottom.</summary>
    public Color this[int x, int y]
    {
        get
        {
            ReadOnlySpan<byte> pixel = Open().AsSpan((y * Width + x) * 4, 4);
            return Color.FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
        }
        set
        {
            lock (_access)
            {
                Write(y * Width + x, value);
                Version++;
            }
        }
    }

    /// <summary>Takes new pixels, laid out as <see cref="Bytes"/>.</summary>
    public void Fill(ReadOnlySpan<byte> bytes)
    {
        lock (_access)
        {
            bytes.CopyTo(Open());
            Version++;
        }
    }

    private void Write(int pixel, Color color)
    {
        Span<byte> bytes = Open().AsSpan(pixel * 4, 4);
        (bytes[0], bytes[1], bytes[2], bytes[3]) = (Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(color.A));
    }

    /// <summary>
    /// For one that stays as it is and is seldom read: it takes a tenth of the memory, and <see cref="Bytes"/> a moment. From any
    /// thread.
    /// </summary>
    public void Pack()
    {
        byte[]? bytes;
        int version;
        lock (_access) (bytes, version) = (_bytes, Version);
        if (bytes == null) return;
        byte[] room = ArrayPool<byte>.Shared.Rent(BrotliEncoder.GetMaxCompressedLength(bytes.Length));
        byte[]? packed = BrotliEncoder.TryCompress(bytes, room, out int length, quality: 1, window: 22) ? room[..length] : null;
        ArrayPool<byte>.Shared.Return(room);
        if (packed == null) return;
        lock (_access)
        {
            // Otherwise the picture has changed meanwhile.
            if (_bytes == bytes && Version == version) (_bytes, _unpack) = (null, () => Unpack(packed));
        }
    }

    private byte[] Unpack(byte[] packed)
    {
        byte[] bytes = new byte[Width * Height * 4];
        BrotliDecoder.TryDecompress(packed, bytes, out _);
        return bytes;
    }

    /// <summary>Whoever changes it, or reads it pixel by pixel, has it unpacked from then on.</summary>
    private byte[] Open()
    {
        lock (_access)
        {
            if (_bytes is { } bytes) return bytes;
            bytes = _unpack!();
            (_bytes, _unpack) = (bytes, null);
            return bytes;
        }
    }

    /// <summary>
    /// Reads a file of the content folder, or any other by its full path. Null, and a line in the log, if it is missing or no
    /// picture.
    /// </summary>
    public static Picture? Load(string file)
    {
        try
        {
            using FileStream stream = File.OpenRead(ContentFolder.PlaceOf(file));
            if (Reader?.Invoke(stream) is { } picture) return picture;
            Log.Error($"\"{file}\" is no picture.");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"\"{file}\" can't be read: {failure.Message}");
        }
        return null;
    }

    /// <summary>A copy of what lies in the area, in pixels from the lower left corner.</summary>
    public Picture Part(Rect area)
    {
        Picture part = new((int)area.Width, (int)area.Height);
        for (int y = 0; y < part.Height; y++)
            Open().AsSpan((((int)area.Y + y) * Width + (int)area.X) * 4, part.Width * 4).CopyTo(part._bytes.AsSpan(y * part.Width * 4));
        return part;
    }

    /// <summary>Packs the picture as a PNG file.</summary>
    public byte[] ToPng() => (Writer ?? throw new InvalidOperationException("Nothing here can write pictures."))(this);
}
