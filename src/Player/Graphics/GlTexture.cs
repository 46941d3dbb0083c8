namespace Player.Graphics;

internal enum TextureKind
{
    Color,
    Depth,
    /// <summary>Depths that take half the memory.</summary>
    RoughDepth,
    /// <summary>Tells light from shadow: it is compared with a depth where it is read, and the answers of four texels are mixed.</summary>
    SunDepth,
    Heights,
}

/// <summary>A picture in the graphics memory that passes draw into and read from.</summary>
internal sealed unsafe class GlTexture : IDisposable
{
    private uint _id;

    public GlTexture(int width, int height, TextureKind kind, bool smooth = false)
    {
        (Width, Height, Kind) = (width, height, kind);
        uint id;
        Gl.GenTextures(1, &id);
        _id = id;
        Gl.BindTexture(Gl.Texture2D, id);
        (uint stored, uint channels, uint type) = kind switch
        {
            TextureKind.Depth => (Gl.DepthComponent24, Gl.DepthComponent, Gl.UnsignedInt),
            TextureKind.RoughDepth or TextureKind.SunDepth => (Gl.DepthComponent16, Gl.DepthComponent, Gl.UnsignedInt),
            TextureKind.Heights => (Gl.Rg16F, Gl.Rg, Gl.Float),
            _ => (Gl.Rgba8, Gl.Rgba, Gl.UnsignedByte),
        };
        Gl.TexImage2D(Gl.Texture2D, 0, (int)stored, width, height, 0, channels, type, null);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, smooth ? Gl.Linear : Gl.Nearest);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        if (kind == TextureKind.SunDepth) Gl.TexParameter(Gl.Texture2D, Gl.CompareMode, Gl.CompareToPlace);
    }

    /// <summary>A picture whose rows go from the upper edge down, as texels count from below.</summary>
    public static GlTexture From(int width, int height, byte[] pixels)
    {
        GlTexture texture = new(width, height, TextureKind.Color, smooth: true);
        Gl.PixelStore(Gl.UnpackAlignment, 4);
        Gl.PixelStore(Gl.UnpackRowLength, 0);
        fixed (byte* first = pixels) Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, width, height, Gl.Rgba, Gl.UnsignedByte, first);
        return texture;
    }

    public int Width { get; }
    public int Height { get; }
    public TextureKind Kind { get; }
    public uint Id => _id;

    public void Bind(int slot)
    {
        Gl.ActiveTexture(Gl.Texture0 + (uint)slot);
        Gl.BindTexture(Gl.Texture2D, _id);
    }

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteTextures(1, id);
    }
}
