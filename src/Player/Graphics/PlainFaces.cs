using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>Finds the faces of some items that a picture in main memory shows, and in which of its strips they lie.</summary>
/// <param name="notesFaces">Else only where they lie is of interest, not how they look.</param>
internal sealed class PlainFaces(bool notesFaces)
{
    private N.Vector4[] _corners = new N.Vector4[500];
    private Face[] _faces = new Face[250];
    private int _count;

    /// <summary>Which of the faces lie in each strip.</summary>
    private readonly List<List<int>> _strips = [];
    private Vector128<float> _lastPixel;

    /// <summary>
    /// Its corners stand in pixels, with depths from 0 to 1: the first three lanes hold one each. Then the first and the last pixels whose middles
    /// can lie in it, and what it shows, in bytes: colour with gloss, and direction with glow.
    /// </summary>
    public record struct Face(
        Vector128<float> X, Vector128<float> Y, Vector128<float> Z, short Left, short Bottom, short Right, short Top, uint Color, uint Direction);

    public void Clear(Vector2Int size)
    {
        _lastPixel = Vector128.Create(size.X - 1f, size.Y - 1f, 0, 0);
        _count = 0;
        foreach (List<int> strip in _strips) strip.Clear();
        while (_strips.Count < PlainStrip.CountIn(size)) _strips.Add([]);
    }

    /// <summary>Draws the faces of a strip into it.</summary>
    public void DrawInto(in PlainStrip strip, int index)
    {
        foreach (int face in CollectionsMarshal.AsSpan(_strips[index])) strip.Fill(_faces[face]);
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
        Shading shading = notesFaces ? new(item.Copy) : default;
        ReadOnlySpan<ushort> order = item.Mesh.Order;
        for (int i = 0; i + 2 < order.Length; i += 3)
        {
            int last = order[i + 2], first = _count;
            N.Vector4 a = places[order[i]], b = places[order[i + 1]], c = places[last];
            if (a.Z >= 0 && b.Z >= 0 && c.Z >= 0) Add(a, b, c);
            else AddFarPart([corners[order[i]].Position, corners[order[i + 1]].Position, corners[last].Position], place);
            for (; notesFaces && first < _count; first++) (_faces[first].Color, _faces[first].Direction) = shading.Of(corners[last].Look);
        }
    }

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
        for (int i = 2; i < count; i++) Add(corners[0], corners[i - 1], corners[i]);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Add(N.Vector4 a, N.Vector4 b, N.Vector4 c)
    {
        // Fronts are clockwise.
        if (!((b.X - a.X) * (c.Y - a.Y) < (c.X - a.X) * (b.Y - a.Y))) return;
        N.Vector4 half = new(0.5f), low = N.Vector4.MinNative(a, N.Vector4.MinNative(b, c)), high = N.Vector4.MaxNative(a, N.Vector4.MaxNative(b, c));
        Vector128<float> from = Vector128.MaxNative(Vector128.Ceiling((low - half).AsVector128()), Vector128<float>.Zero);
        Vector128<float> to = Vector128.MinNative(Vector128.Floor((high - half).AsVector128()), _lastPixel);
        if (!(from[0] <= to[0] && from[1] <= to[1])) return;
        Vector128<int> first = Vector128.ConvertToInt32Native(from), last = Vector128.ConvertToInt32Native(to);
        if (_count == _faces.Length) Array.Resize(ref _faces, _count * 2);
        _faces[_count] = new(Vector128.Create(a.X, b.X, c.X, 0), Vector128.Create(a.Y, b.Y, c.Y, 0), Vector128.Create(a.Z, b.Z, c.Z, 0),
            (short)first[0], (short)first[1], (short)last[0], (short)last[1], 0, 0);
        for (int strip = first[1] / PlainStrip.Height; strip <= last[1] / PlainStrip.Height; strip++) _strips[strip].Add(_count);
        _count++;
    }

    /// <summary>How the faces of one copy of a mesh look.</summary>
    private readonly struct Shading
    {
        private const float Most = byte.MaxValue;

        /// <summary>Uneven scales tilt faces: the cross products of the copy's axes carry directions as they should.</summary>
        private readonly N.Vector3 _x, _y, _z;
        private readonly N.Vector4 _tint, _gloss;
        private readonly float _glow;

        public Shading(in GpuMesh.Copy copy)
        {
            Matrix4 place = copy.Place;
            N.Vector3 x = place.AxisX, y = place.AxisY, z = place.AxisZ;
            (_x, _y, _z) = (N.Vector3.Cross(y, z), N.Vector3.Cross(z, x), N.Vector3.Cross(x, y));
            (_tint, _gloss, _glow) = (new(copy.Tint.R, copy.Tint.G, copy.Tint.B, 1), new(0, 0, 0, copy.Gloss * Most), copy.Glow * Most);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public (uint Color, uint Direction) Of(JoinedFaces.Look look)
        {
            N.Vector3 direction = N.Vector3.Normalize(_x * (sbyte)look.Normal + _y * (sbyte)(look.Normal >> 8) + _z * (sbyte)(look.Normal >> 16));
            N.Vector4 color = new((byte)look.Color, (byte)(look.Color >> 8), (byte)(look.Color >> 16), (byte)(look.Light >> 8));
            return (Pack(color * _tint + _gloss), Pack(new((direction + N.Vector3.One) * (Most / 2), (byte)look.Light + _glow)));
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        private static uint Pack(N.Vector4 bytes)
        {
            bytes = N.Vector4.ClampNative(bytes, N.Vector4.Zero, new(Most)) + new N.Vector4(0.5f);
            Vector128<int> whole = Vector128.ConvertToInt32Native(bytes.AsVector128());
            return (uint)(whole[0] | whole[1] << 8 | whole[2] << 16 | whole[3] << 24);
        }
    }
}
