namespace Engine;

/// <summary>Pixels in memory, from a file or made by code. It needs no graphics device.</summary>
public sealed class Picture
{
    private readonly Color[] _pixels;

    public Picture(int width, int height) : this(width, height, new Color[width * height]) { }

    /// <param name="pixels">Row by row from the lower left corner.</param>
    public Picture(int width, int height, Color[] pixels)
    {
        if (pixels.Length != width * height) throw new ArgumentException($"{width} x {height} pixels expected, {pixels.Length} given.");
        (Width, Height, _pixels) = (width, height, pixels);
    }

    /// <summary>Reads PNG, JPEG and the like. The drawing side fills it in.</summary>
    public static Func<Stream, Picture?>? Reader { get; set; }

    /// <summary>Makes a PNG file. The drawing side fills it in.</summary>
    public static Func<Picture, byte[]>? Writer { get; set; }

    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Counts up when pixels change.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<Color> Pixels => _pixels;

    /// <summary>x from the left, y from the bottom.</summary>
    public Color this[int x, int y]
    {
        get => _pixels[y * Width + x];
        set
        {
            _pixels[y * Width + x] = value;
            Version++;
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
            for (int x = 0; x < part.Width; x++) part._pixels[y * part.Width + x] = this[(int)area.X + x, (int)area.Y + y];
        return part;
    }

    /// <summary>As the content of a PNG file.</summary>
    public byte[] ToPng() => (Writer ?? throw new InvalidOperationException("Nothing here can write pictures."))(this);
}
