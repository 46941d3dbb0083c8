namespace Player.Graphics;

/// <summary>Remembers which buffers the corners are read from, and how.</summary>
internal sealed unsafe class GlVertexArray : IDisposable
{
    private uint _id;

    public GlVertexArray()
    {
        uint id;
        Gl.GenVertexArrays(1, &id);
        _id = id;
    }

    public void Bind() => Gl.BindVertexArray(_id);

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteVertexArrays(1, id);
    }
}
