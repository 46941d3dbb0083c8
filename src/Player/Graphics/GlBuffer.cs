namespace Player.Graphics;

/// <summary>Numbers in the graphics memory.</summary>
internal sealed unsafe class GlBuffer(uint kind = Gl.ArrayBuffer) : IDisposable
{
    private uint _id = Create();

    /// <summary>Fills and binds it.</summary>
    /// <param name="isForGood">Otherwise it is filled anew for every pass.</param>
    public void Fill<T>(ReadOnlySpan<T> values, bool isForGood = false) where T : unmanaged
    {
        Gl.BindBuffer(kind, _id);
        fixed (T* first = values)
            Gl.BufferData(kind, values.Length * sizeof(T), first, isForGood ? Gl.StaticDraw : Gl.StreamDraw);
    }

    private static uint Create()
    {
        uint id;
        Gl.GenBuffers(1, &id);
        return id;
    }

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteBuffers(1, id);
    }
}
