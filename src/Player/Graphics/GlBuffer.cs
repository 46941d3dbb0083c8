namespace Player.Graphics;

/// <summary>Numbers in the graphics memory.</summary>
internal sealed unsafe class GlBuffer : IDisposable
{
    private uint _id;

    public GlBuffer()
    {
        uint id;
        Gl.GenBuffers(1, &id);
        _id = id;
    }

    /// <summary>Fills and binds it.</summary>
    /// <param name="isForGood">Otherwise it is filled anew for every pass.</param>
    public void Fill<T>(ReadOnlySpan<T> values, bool isForGood = false) where T : unmanaged
    {
        Gl.BindBuffer(Gl.ArrayBuffer, _id);
        fixed (T* first = values)
            Gl.BufferData(Gl.ArrayBuffer, values.Length * sizeof(T), first, isForGood ? Gl.StaticDraw : Gl.StreamDraw);
    }

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteBuffers(1, id);
    }
}
