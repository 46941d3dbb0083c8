using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>
/// A square of a picture in main memory, which counts its rows from below. First come the depths of all pixels, 0 to 1. If faces are noted, their
/// colours with the gloss follow, then their directions with the glow.
/// </summary>
internal readonly unsafe struct PlainTile
{
    public const int Side = 64;

    /// <summary>So many pixels of a row are drawn at once.</summary>
    private const int AtOnce = 8;

    /// <summary>Faces reach so much farther, as a part of a pixel: rounding leaves no gaps between them.</summary>
    private const float Overlap = 0.002f;

    private readonly uint* _pixels;
    private readonly bool _notesFaces;
    private readonly int _row, _all, _left, _bottom, _right, _top;

    /// <param name="index">They are counted along rows, from below.</param>
    public PlainTile(int index, Vector2Int size, uint* pixels, bool notesFaces)
    {
        _pixels = pixels;
        (_notesFaces, _row, _all) = (notesFaces, RowLength(size.X), RowLength(size.X) * size.Y);
        int columns = CountIn(size).X;
        (_left, _bottom) = (index % columns * Side, index / columns * Side);
        (_right, _top) = (Math.Min(_left + Side, _row), Math.Min(_bottom + Side, size.Y));
    }

    public static Vector2Int CountIn(Vector2Int size) => new((size.X + Side - 1) / Side, (size.Y + Side - 1) / Side);

    public static int RowLength(int width) => (width + AtOnce - 1) / AtOnce * AtOnce;

    public void Clear()
    {
        for (int y = _bottom; y < _top; y++) new Span<float>((float*)_pixels + y * _row + _left, _right - _left).Fill(1);
    }

    /// <summary>The pixels whose middles can lie in a face.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static RectInt PixelsOf(N.Vector4 a, N.Vector4 b, N.Vector4 c, Vector2Int size)
    {
        N.Vector4 low = N.Vector4.Min(a, N.Vector4.Min(b, c)), high = N.Vector4.Max(a, N.Vector4.Max(b, c));
        int left = Math.Max((int)MathF.Ceiling(low.X - 0.5f), 0), bottom = Math.Max((int)MathF.Ceiling(low.Y - 0.5f), 0);
        return new(left, bottom, Math.Min((int)MathF.Floor(high.X + 0.5f), size.X) - left, Math.Min((int)MathF.Floor(high.Y + 0.5f), size.Y) - bottom);
    }

    /// <summary>Draws a face where its pixels' middles lie in it and nothing is nearer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(in PlainFaces.Face face)
    {
        N.Vector4 a = face.A, b = face.B, c = face.C;
        N.Vector4 low = N.Vector4.Min(a, N.Vector4.Min(b, c)), high = N.Vector4.Max(a, N.Vector4.Max(b, c));
        int left = Math.Max((int)MathF.Ceiling(low.X - 0.5f), _left), right = Math.Min((int)MathF.Floor(high.X - 0.5f), _right - 1);
        int bottom = Math.Max((int)MathF.Ceiling(low.Y - 0.5f), _bottom), top = Math.Min((int)MathF.Floor(high.Y - 0.5f), _top - 1);
        if (left > right || bottom > top) return;
        // The pixels beside this tile belong to other threads.
        left = Math.Min(left, _right - RowLength(right - left + 1));

        // How far to the right of each edge a pixel lies, times the edge's length.
        N.Vector4 ab = b - a, bc = c - b, ca = a - c, start = new(left + 0.5f, bottom + 0.5f, 0, 0);
        Vector256<float> columns = Vector256.Create(0f, 1, 2, 3, 4, 5, 6, 7);
        Vector256<float> besideAb = Beside(ab, start - a) + columns * ab.Y, besideBc = Beside(bc, start - b) + columns * bc.Y;
        Vector256<float> besideCa = Beside(ca, start - c) + columns * ca.Y;
        float area = ab.Y * ca.X - ab.X * ca.Y, deeperRight = (ab.Y * ca.Z - ab.Z * ca.Y) / area, deeperUp = (ab.Z * ca.X - ab.X * ca.Z) / area;
        Vector256<float> deep = Vector256.Create(a.Z + (start.X - a.X) * deeperRight + (start.Y - a.Y) * deeperUp) + columns * deeperRight;
        // Rounding must not carry narrow faces away.
        Vector256<float> nearest = Vector256.Create(low.Z), farthest = Vector256.Create(high.Z);
        for (int y = bottom; y <= top; y++)
        {
            Vector256<float> inAb = besideAb, inBc = besideBc, inCa = besideCa, depth = deep;
            uint* at = _pixels + y * _row + left;
            for (int x = left; x <= right; x += AtOnce, at += AtOnce)
            {
                Vector256<float> seen = Vector256.Min(Vector256.Max(depth, nearest), farthest), before = Vector256.Load((float*)at);
                Vector256<float> isDrawn = Vector256.GreaterThanOrEqual(Vector256.Min(Vector256.Min(inAb, inBc), inCa), Vector256<float>.Zero)
                    & Vector256.LessThanOrEqual(seen, before);
                if (isDrawn != Vector256<float>.Zero)
                {
                    Vector256.ConditionalSelect(isDrawn, seen, before).Store((float*)at);
                    if (_notesFaces)
                    {
                        Vector256<uint> which = isDrawn.AsUInt32();
                        Vector256.ConditionalSelect(which, Vector256.Create(face.Color), Vector256.Load(at + _all)).Store(at + _all);
                        Vector256.ConditionalSelect(which, Vector256.Create(face.Direction), Vector256.Load(at + _all * 2)).Store(at + _all * 2);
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
