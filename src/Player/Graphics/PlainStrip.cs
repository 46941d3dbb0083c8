using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>
/// Some rows of a picture in main memory, which counts them from below. First come the depths of all pixels, 0 to 1. If faces are noted, their colours
/// with the gloss follow, then their directions with the glow, both in bytes as <c>world.vert</c> packs them.
/// </summary>
internal unsafe ref struct PlainStrip(Vector2Int size, uint* pixels, bool notesFaces, int first, int end)
{
    /// <summary>So many pixels of a row are drawn at once, which needs as much room behind it.</summary>
    private const int AtOnce = 8;

    /// <summary>Faces reach so much farther, as a part of a pixel: rounding leaves no gaps between them.</summary>
    private const float Overlap = 0.002f;

    /// <summary>The corners of what a thread draws: depths less than 0 are too near, all others stand in pixels.</summary>
    [ThreadStatic] private static N.Vector4[]? _corners;

    private readonly int _row = RowLength(size.X);

    /// <summary>The face that is drawn.</summary>
    private uint _color, _direction;

    public static int RowLength(int width) => width + AtOnce;

    public readonly void Clear() => new Span<float>((float*)pixels + first * _row, (end - first) * _row).Fill(1);

    // Compiled once and for this very processor: frames would take long until the runtime had noticed how often it runs.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Draw(in Item item, in Matrix4 toPixels)
    {
        JoinedFaces.Corner[] corners = item.Mesh.Corners;
        if (_corners == null || _corners.Length < corners.Length) _corners = new N.Vector4[Math.Max(corners.Length, 2000)];
        N.Vector4[] places = _corners;
        N.Matrix4x4 place = toPixels * item.Copy.Place;
        for (int i = 0; i < corners.Length; i++)
        {
            N.Vector4 corner = N.Vector4.Transform((N.Vector3)corners[i].Position, place);
            places[i] = corner.Z < 0 ? corner : corner / corner.W;
        }
        JoinedFaces.Look look = default;
        for (int i = 0; i < item.Mesh.Order.Length; i += 3)
        {
            ReadOnlySpan<ushort> face = item.Mesh.Order.AsSpan(i, 3);
            N.Vector4 a = places[face[0]], b = places[face[1]], c = places[face[2]];
            bool isNear = a.Z < 0 || b.Z < 0 || c.Z < 0;
            if (!isNear && !IsSeen(a, b, c)) continue;
            if (notesFaces && corners[face[2]].Look != look) Note(look = corners[face[2]].Look, item.Copy);
            if (!isNear) Fill(a, b, c);
            else DrawFarPart([corners[face[0]].Position, corners[face[1]].Position, corners[face[2]].Position], place);
        }
    }

    /// <summary>Fronts are clockwise.</summary>
    private static bool IsSeen(N.Vector4 a, N.Vector4 b, N.Vector4 c) => (b.X - a.X) * (c.Y - a.Y) < (c.X - a.X) * (b.Y - a.Y);

    /// <summary>Cuts off what is too near to be seen.</summary>
    private readonly void DrawFarPart(ReadOnlySpan<N.Vector3> face, in N.Matrix4x4 place)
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
            if (IsSeen(corners[0], corners[i - 1], corners[i])) Fill(corners[0], corners[i - 1], corners[i]);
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

    /// <summary>Draws a face where its pixels' middles lie in it and nothing is nearer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private readonly void Fill(N.Vector4 a, N.Vector4 b, N.Vector4 c)
    {
        N.Vector4 low = N.Vector4.Min(a, N.Vector4.Min(b, c)), high = N.Vector4.Max(a, N.Vector4.Max(b, c));
        int left = Math.Max((int)MathF.Ceiling(low.X - 0.5f), 0), right = Math.Min((int)MathF.Floor(high.X - 0.5f), size.X - 1);
        int bottom = Math.Max((int)MathF.Ceiling(low.Y - 0.5f), first), top = Math.Min((int)MathF.Floor(high.Y - 0.5f), end - 1);
        if (left > right || bottom > top) return;

        // How far to the right of each edge a pixel lies, times the edge's length.
        N.Vector4 ab = b - a, bc = c - b, ca = a - c, start = new(left + 0.5f, bottom + 0.5f, 0, 0);
        Vector256<float> columns = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        Vector256<float> besideAb = Beside(ab, start - a) + columns * ab.Y, besideBc = Beside(bc, start - b) + columns * bc.Y;
        Vector256<float> besideCa = Beside(ca, start - c) + columns * ca.Y;
        float area = ab.Y * ca.X - ab.X * ca.Y, deeperRight = (ab.Y * ca.Z - ab.Z * ca.Y) / area, deeperUp = (ab.Z * ca.X - ab.X * ca.Z) / area;
        Vector256<float> deep = Vector256.Create(a.Z + (start.X - a.X) * deeperRight + (start.Y - a.Y) * deeperUp) + columns * deeperRight;
        // Rounding must not carry narrow faces away.
        Vector256<float> nearest = Vector256.Create(low.Z), farthest = Vector256.Create(high.Z);
        int all = _row * size.Y;
        for (int y = bottom; y <= top; y++)
        {
            Vector256<float> inAb = besideAb, inBc = besideBc, inCa = besideCa, depth = deep;
            uint* at = pixels + y * _row + left;
            for (int x = left; x <= right; x += AtOnce, at += AtOnce)
            {
                Vector256<float> seen = Vector256.Min(Vector256.Max(depth, nearest), farthest), before = Vector256.Load((float*)at);
                Vector256<float> isDrawn = Vector256.GreaterThanOrEqual(Vector256.Min(Vector256.Min(inAb, inBc), inCa), Vector256<float>.Zero)
                    & Vector256.LessThanOrEqual(seen, before);
                if (isDrawn != Vector256<float>.Zero)
                {
                    Vector256.ConditionalSelect(isDrawn, seen, before).Store((float*)at);
                    if (notesFaces)
                    {
                        Vector256<uint> which = isDrawn.AsUInt32();
                        Vector256.ConditionalSelect(which, Vector256.Create(_color), Vector256.Load(at + all)).Store(at + all);
                        Vector256.ConditionalSelect(which, Vector256.Create(_direction), Vector256.Load(at + all * 2)).Store(at + all * 2);
                    }
                }
                inAb += Vector256.Create(ab.Y * AtOnce);
                inBc += Vector256.Create(bc.Y * AtOnce);
                inCa += Vector256.Create(ca.Y * AtOnce);
                depth += Vector256.Create(deeperRight * AtOnce);
            }
            besideAb -= Vector256.Create(ab.X);
            besideBc -= Vector256.Create(bc.X);
            besideCa -= Vector256.Create(ca.X);
            deep += Vector256.Create(deeperUp);
        }

        static Vector256<float> Beside(N.Vector4 edge, N.Vector4 point) =>
            Vector256.Create(edge.Y * point.X - edge.X * point.Y + Overlap * (MathF.Abs(edge.X) + MathF.Abs(edge.Y)));
    }
}
