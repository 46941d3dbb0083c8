namespace Player.Graphics;

/// <summary>Whole numbers that the game writes into the graphics memory itself, and that programs read one by one.</summary>
internal sealed unsafe class GlNumbers : IDisposable
{
    private readonly int _count;
    private uint _buffer, _texture;

    public GlNumbers(int count)
    {
        _count = count;
        fixed (uint* id = &_buffer) Gl.GenBuffers(1, id);
        fixed (uint* id = &_texture) Gl.GenTextures(1, id);
        Gl.BindBuffer(Gl.TextureBuffer, _buffer);
        Gl.BufferData(Gl.TextureBuffer, (nint)count * sizeof(uint), null, Gl.StreamDraw);
        Gl.BindTexture(Gl.TextureBuffer, _texture);
        Gl.TexBuffer(Gl.TextureBuffer, Gl.R32Ui, _buffer);
    }

    /// <summary>Until they are closed, any thread can write and read them, but no program.</summary>
    public uint* Open()
    {
        Gl.BindBuffer(Gl.TextureBuffer, _buffer);
        return (uint*)Gl.MapBufferRange(Gl.TextureBuffer, 0, (nint)_count * sizeof(uint), Gl.MapRead | Gl.MapWrite);
    }

    public void Close()
    {
        Gl.BindBuffer(Gl.TextureBuffer, _buffer);
        Gl.UnmapBuffer(Gl.TextureBuffer);
    }

    public void Bind(int slot)
    {
        Gl.ActiveTexture(Gl.Texture0 + (uint)slot);
        Gl.BindTexture(Gl.TextureBuffer, _texture);
    }

    public void Dispose()
    {
        fixed (uint* id = &_texture) Gl.DeleteTextures(1, id);
        fixed (uint* id = &_buffer) Gl.DeleteBuffers(1, id);
    }
}
