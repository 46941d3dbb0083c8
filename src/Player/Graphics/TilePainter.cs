using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>Lets a program work on marked tiles alone. Its vertex shader is <c>tiles.vert</c>.</summary>
internal sealed unsafe class TilePainter : IDisposable
{
    private readonly GlVertexArray _array = new();
    private readonly GlBuffer _corners = new();
    private readonly List<Vector2> _list = [];

    public void Draw(TileSet tiles)
    {
        tiles.List(_list);
        if (_list.Count == 0) return;
        _array.Bind();
        _corners.Fill<Vector2>(CollectionsMarshal.AsSpan(_list));
        Gl.EnableVertexAttribArray(0);
        Gl.VertexAttribPointer(0, 2, Gl.Float, 0, sizeof(Vector2), 0);
        Gl.DrawArrays(Gl.Triangles, 0, _list.Count);
    }

    public void Dispose()
    {
        _array.Dispose();
        _corners.Dispose();
    }
}
