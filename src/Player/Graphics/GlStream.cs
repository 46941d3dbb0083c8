namespace Player.Graphics;

/// <summary>A buffer that is filled anew for every pass.</summary>
internal sealed unsafe class GlStream : IDisposable
{
    private uint _id;

    public GlStream()
    {
        uint id;
        Gl.GenBuffers(1, &id);
        _id = id;
    }

    /// <summary>Fills and binds it.</summary>
    public void Fill<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        Gl.BindBuffer(Gl.ArrayBuffer, _id);
        fixed (T* first = values) Gl.BufferData(Gl.ArrayBuffer, values.Length * sizeof(T), first, Gl.StreamDraw);
    }

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteBuffers(1, id);
    }
}
