using System.Runtime.CompilerServices;
using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>Finds the faces of some items that a picture in main memory shows, and in which of its tiles they lie. Most faces of a factory are too small for any pixel.</summary>
internal sealed class PlainFaces
{
    private N.Vector4[] _corners = new N.Vector4[500];
    private Face[] _faces = new Face[250];
    private int _count;

    /// <summary>The faces of each tile in order: the first and the last entry, or −1, and behind each entry the next one.</summary>
    private (int First, int Last)[] _tiles = [];
    private (int Face, int Next)[] _entries = new (int, int)[250];
    private int _entryCount;
    private Vector2Int _size, _tileCount;

    /// <summary>The face that is looked at.</summary>
    private uint _color, _direction;

    /// <summary>Its corners stand in pixels, with depths from 0 to 1. The rest is what faces show, in bytes: colour with gloss, and direction with glow.</summary>
    public readonly record struct Face(N.Vector4 A, N.Vector4 B, N.Vector4 C, uint Color, uint Direction);

    public void Clear(Vector2Int size)
    {
        (_size, _tileCount) = (size, PlainTile.CountIn(size));
        if (_tiles.Length != _tileCount.X * _tileCount.Y) _tiles = new (int, int)[_tileCount.X * _tileCount.Y];
        Array.Fill(_tiles, (-1, -1));
        _count = _entryCount = 0;
    }

    /// <summary>Draws the faces of a tile into it.</summary>
    public void DrawInto(in PlainTile tile, int index)
    {
        for (int i = _tiles[index].First; i >= 0; i = _entries[i].Next) tile.Fill(_faces[_entries[i].Face]);
    }

    // Compiled once and for this very processor: frames would take long until the runtime had noticed how often it runs.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Add(in Item item, in Matrix4 toPixels)
    {
        JoinedFaces.Corner[] corners = item.Mesh.Corners;
        if (_corners.Length < corners.Length) _corners = new N.Vector4[corners.Length * 2];
        N.Vector4[] places = _corners;
        N.Matrix4x4 place = toPixels * item.Copy.Place;
        for (int i = 0; i < corners.Length; i++)
        {
            N.Vector4 corner = N.Vector4.Transform((N.Vector3)corners[i].Position, place);
            // What is less than 0 is too near to be seen.
            places[i] = corner.Z < 0 ? corner : corner / corner.W;
        }
        JoinedFaces.Look look = default;
        ReadOnlySpan<ushort> order = item.Mesh.Order;
        for (int i = 0; i + 2 < order.Length; i += 3)
        {
            int last = order[i + 2];
            N.Vector4 a = places[order[i]], b = places[order[i + 1]], c = places[last];
            bool isNear = a.Z < 0 || b.Z < 0 || c.Z < 0;
            if (!isNear && !IsSeen(a, b, c)) continue;
            if (corners[last].Look != look) Note(look = corners[last].Look, item.Copy);
            if (!isNear) Add(a, b, c);
            else AddFarPart([corners[order[i]].Position, corners[order[i + 1]].Position, corners[last].Position], place);
        }
    }

    /// <summary>Fronts are clockwise.</summary>
    private static bool IsSeen(N.Vector4 a, N.Vector4 b, N.Vector4 c) => (b.X - a.X) * (c.Y - a.Y) < (c.X - a.X) * (b.Y - a.Y);

    /// <summary>Cuts off what is too near to be seen.</summary>
    private void AddFarPart(ReadOnlySpan<N.Vector3> face, in N.Matrix4x4 place)
    {
        Span<N.Vector4> corners = stackalloc N.Vector4[4];
        int count = 0;
        for (int i = 0; i < 3; i++)
        {
            N.Vector4 corner = N.Vector4.Transform(face[i], place), next = N.Vector4.Transform(face[(i + 1) % 3], place);
            if (corner.Z >= 0) corners[count++] = corner / corner.W;
            if (corner.Z >= 0 == next.Z >= 0) continue;
            corner = N.Vector4.Lerp(corner, next, corner.Z / (corner.Z - next.Z));
            corners[count++] = corner / corner.W;
        }
        for (int i = 2; i < count; i++)
            if (IsSeen(corners[0], corners[i - 1], corners[i])) Add(corners[0], corners[i - 1], corners[i]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Add(N.Vector4 a, N.Vector4 b, N.Vector4 c)
    {
        RectInt pixels = PlainTile.PixelsOf(a, b, c, _size);
        if (pixels.Width <= 0 || pixels.Height <= 0) return;
        if (_count == _faces.Length) Array.Resize(ref _faces, _count * 2);
        _faces[_count] = new(a, b, c, _color, _direction);
        for (int y = pixels.YMin / PlainTile.Side; y <= (pixels.YMax - 1) / PlainTile.Side; y++)
            for (int x = pixels.XMin / PlainTile.Side; x <= (pixels.XMax - 1) / PlainTile.Side; x++)
                AddTo(ref _tiles[y * _tileCount.X + x]);
        _count++;
    }

    private void AddTo(ref (int First, int Last) tile)
    {
        if (_entryCount == _entries.Length) Array.Resize(ref _entries, _entryCount * 2);
        _entries[_entryCount] = (_count, -1);
        if (tile.Last < 0) tile.First = _entryCount;
        else _entries[tile.Last].Next = _entryCount;
        tile.Last = _entryCount++;
    }

    private void Note(JoinedFaces.Look look, in GpuMesh.Copy copy)
    {
        Matrix4 place = copy.Place;
        Vector3 x = place.AxisX, y = place.AxisY, z = place.AxisZ;
        Vector3 direction = Vector3.Cross(y, z) * (sbyte)look.Normal + Vector3.Cross(z, x) * (sbyte)(look.Normal >> 8) + Vector3.Cross(x, y) * (sbyte)(look.Normal >> 16);
        direction = direction / direction.Length / 2 + Vector3.One / 2;
        const float most = byte.MaxValue;
        N.Vector4 color = new N.Vector4((byte)look.Color, (byte)(look.Color >> 8), (byte)(look.Color >> 16), (byte)(look.Light >> 8)) / most;
        _color = Pack(color * new N.Vector4(copy.Tint.R, copy.Tint.G, copy.Tint.B, 1) + new N.Vector4(0, 0, 0, copy.Gloss));
        _direction = Pack(new(direction, (byte)look.Light / most + copy.Glow));

        static uint Pack(N.Vector4 values)
        {
            values = N.Vector4.Clamp(values, N.Vector4.Zero, N.Vector4.One) * most + new N.Vector4(0.5f);
            return (uint)values.X | (uint)values.Y << 8 | (uint)values.Z << 16 | (uint)values.W << 24;
        }
    }
}
