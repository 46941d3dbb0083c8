using System.Runtime.InteropServices;
using Engine;

namespace Player.Graphics;

/// <summary>A submesh or a part of one, ready to be drawn.</summary>
internal sealed unsafe class GpuMesh(int submesh, (JoinedFaces.Corner[] Corners, ushort[] Order) faces, Box box) : IDisposable
{
    private GlVertexArray? _array;
    private GlBuffer? _vertices, _order;

    /// <summary>The same without details, if it has any.</summary>
    public GpuMesh? Rough { get; set; }

    public int Submesh => submesh;
    public Box Box => box;

    public JoinedFaces.Corner[] Corners { get; } = faces.Corners;

    /// <summary>Three corners for each triangle.</summary>
    public ushort[] Order { get; } = faces.Order;

    /// <summary>The copies of it in the pass that is being put together.</summary>
    public List<Copy> Copies { get; } = [];

    /// <summary>Brings it into the graphics memory, if it isn't there. What is only drawn in main memory never comes there.</summary>
    public void Bring()
    {
        if (_array != null) return;
        (_array, _vertices, _order) = (new(), new(), new(Gl.ElementBuffer));
        _array.Bind();
        _vertices.Fill<JoinedFaces.Corner>(Corners, isForGood: true);
        _order.Fill<ushort>(Order, isForGood: true);
        AddAttribute(0, 3, Gl.Float, 0);
        AddAttribute(1, 3, Gl.Byte, 12);
        AddAttribute(2, 4, Gl.UnsignedByte, 16);
        AddAttribute(3, 2, Gl.UnsignedByte, 20);
        for (uint i = 4; i < 9; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribDivisor(i, 1);
        }
    }

    /// <summary>Draws some of the copies in the instance buffer that is bound.</summary>
    public void Draw(int firstCopy, int copies)
    {
        _array!.Bind();
        for (uint i = 0; i < 5; i++)
            Gl.VertexAttribPointer(4 + i, 4, Gl.Float, 0, sizeof(Copy), firstCopy * sizeof(Copy) + (nint)i * sizeof(Vector4));
        Gl.DrawElementsInstanced(Gl.Triangles, Order.Length, Gl.UnsignedShort, 0, copies);
    }

    private static void AddAttribute(uint place, int count, uint type, int offset)
    {
        Gl.EnableVertexAttribArray(place);
        Gl.VertexAttribPointer(place, count, type, type == Gl.Float ? (byte)0 : (byte)1, sizeof(JoinedFaces.Corner), offset);
    }

    public void Dispose()
    {
        _array?.Dispose();
        _vertices?.Dispose();
        _order?.Dispose();
        Rough?.Dispose();
    }

    /// <summary>Where a copy of a mesh stands and what is special about it, as the shader reads it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    public readonly struct Copy(in Matrix4 place, Color tint, float glow, float gloss)
    {
        private readonly Vector4 _row0 = new(place.M00, place.M01, place.M02, place.M03);
        private readonly Vector4 _row1 = new(place.M10, place.M11, place.M12, place.M13);
        private readonly Vector4 _row2 = new(place.M20, place.M21, place.M22, place.M23);
        private readonly Color _tint = tint;
        private readonly Vector4 _light = new(glow, gloss, 0, 0);

        public Color Tint => _tint;
        public float Glow => _light.X;
        public float Gloss => _light.Y;

        public Matrix4 Place => new()
        {
            M00 = _row0.X, M01 = _row0.Y, M02 = _row0.Z, M03 = _row0.W,
            M10 = _row1.X, M11 = _row1.Y, M12 = _row1.Z, M13 = _row1.W,
            M20 = _row2.X, M21 = _row2.Y, M22 = _row2.Z, M23 = _row2.W, M33 = 1,
        };
    }
}
