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

    /// <summary>Lets a program work on the whole picture: <c>whole.vert</c> works out three corners around it, and no buffer is read.</summary>
    public void DrawWhole()
    {
        Bind();
        Gl.DrawArrays(Gl.Triangles, 0, 3);
    }

    public void Dispose()
    {
        fixed (uint* id = &_id) Gl.DeleteVertexArrays(1, id);
    }
}
