using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Engine;

namespace Player.Graphics;

/// <summary>
/// Some rows of a picture in main memory, which counts them from below. First come the depths of all pixels, 0 to 1. If faces are noted, their
/// colours with the gloss follow, then their directions with the glow.
/// </summary>
internal readonly unsafe struct PlainStrip
{
    /// <summary>Strips are as wide as the picture: processors get in each other's way where their pixels share a row.</summary>
    public const int Height = 16;

    /// <summary>So many pixels of a row are drawn at once.</summary>
    private const int AtOnce = 8;

    /// <summary>Faces reach so much farther, as a part of a pixel: rounding leaves no gaps between them.</summary>
    private const float Overlap = 0.002f;

    private readonly uint* _pixels;
    private readonly int _row, _bottom, _top;

    /// <summary>From the depth of a pixel to its colour, and on to its direction; 0 if there are only depths.</summary>
    private readonly int _apart;

    /// <param name="index">They are counted from below.</param>
    public PlainStrip(int index, Vector2Int size, uint* pixels, bool notesFaces)
    {
        _pixels = pixels;
        (_row, _bottom, _top) = (RowLength(size.X), index * Height, Math.Min((index + 1) * Height, size.Y));
        _apart = notesFaces ? RoomFor(size) : 0;
    }

    public static int CountIn(Vector2Int size) => (size.Y + Height - 1) / Height;

    public static int RowLength(int width) => (width + AtOnce - 1) / AtOnce * AtOnce;

    /// <summary>How many numbers of each kind a picture takes.</summary>
    public static int RoomFor(Vector2Int size) => RowLength(size.X) * size.Y;

    /// <summary>Cuts an area across, so that each part fits into some room.</summary>
    /// <param name="finer">So many pixels are drawn for one of the area, each way.</param>
    public static IEnumerable<RectInt> PartsOf(RectInt area, int room, int finer = 1)
    {
        int rows = room / RoomFor(new(area.Width * finer, finer));
        for (int y = area.YMin; y < area.YMax; y += rows) yield return new(area.X, y, area.Width, Math.Min(rows, area.YMax - y));
    }

    public void Clear() => new Span<float>((float*)_pixels + _bottom * _row, (_top - _bottom) * _row).Fill(1);

    /// <summary>Draws a face where its pixels' middles lie in it and nothing is nearer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Fill(in PlainFaces.Face face)
    {
        int left = face.Left, right = face.Right, bottom = Math.Max(face.Bottom, _bottom), top = Math.Min(face.Top, _top - 1);

        // A lane for each edge: how far to its right the middle of the first pixel lies, times its length, and what a pixel to the right or up adds.
        Vector128<float> across = Next(face.X) - face.X, along = Next(face.Y) - face.Y, deeper = Next(face.Z) - face.Z;
        Vector128<float> fromX = Vector128.Create(left + 0.5f) - face.X, fromY = Vector128.Create(bottom + 0.5f) - face.Y;
        Vector128<float> beside = along * fromX - across * fromY + Overlap * (Vector128.Abs(across) + Vector128.Abs(along));
        float share = 1 / (along[0] * across[2] - across[0] * along[2]);
        float deeperRight = (along[0] * deeper[2] - deeper[0] * along[2]) * share, deeperUp = (deeper[0] * across[2] - across[0] * deeper[2]) * share;
        float deep = face.Z[0] + fromX[0] * deeperRight + fromY[0] * deeperUp;
        // Rounding must not carry narrow faces away.
        Vector256<float> nearest = Vector256.Create(Least(face.Z)), farthest = Vector256.Create(Most(face.Z));
        Vector256<float> alongAb = Vector256.Create(along[0]), alongBc = Vector256.Create(along[1]), alongCa = Vector256.Create(along[2]);
        Vector256<uint> color = Vector256.Create(face.Color), direction = Vector256.Create(face.Direction);
        int apart = _apart, last = _row - AtOnce - left;
        for (int y = bottom; y <= top; y++, beside -= across, deep += deeperUp)
        {
            (int first, int end) = right - left < 2 * AtOnce ? (0, right - left) : ColumnsBetween(beside, along, right - left);
            for (int x = first; x <= end; x += AtOnce)
            {
                // Behind the row comes another, maybe that of another thread.
                int column = Math.Min(x, last);
                uint* at = _pixels + y * _row + left + column;
                Vector256<float> columns = Vector256<float>.Indices + Vector256.Create((float)column), before = Vector256.Load((float*)at);
                Vector256<float> depth = Vector256.MinNative(Vector256.MaxNative(Vector256.Create(deep) + columns * deeperRight, nearest), farthest);
                Vector256<float> inside = Vector256.MinNative(Vector256.Create(beside[0]) + columns * alongAb,
                    Vector256.MinNative(Vector256.Create(beside[1]) + columns * alongBc, Vector256.Create(beside[2]) + columns * alongCa));
                Vector256<float> isDrawn = Vector256.GreaterThanOrEqual(inside, Vector256<float>.Zero) & Vector256.LessThanOrEqual(depth, before);
                Vector256.ConditionalSelect(isDrawn, depth, before).Store((float*)at);
                if (apart == 0) continue;
                Vector256.ConditionalSelect(isDrawn.AsUInt32(), color, Vector256.Load(at + apart)).Store(at + apart);
                Vector256.ConditionalSelect(isDrawn.AsUInt32(), direction, Vector256.Load(at + apart * 2)).Store(at + apart * 2);
            }
        }
    }

    /// <summary>Where a row lies between the edges, counted from its first pixel. Most long faces run slantwise, and fill little of their rectangle.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static (int First, int Last) ColumnsBetween(Vector128<float> beside, Vector128<float> along, int last)
    {
        Vector128<float> none = Vector128<float>.Zero, end = Vector128.Create((float)last), crossing = -beside / along;
        float from = Most(Vector128.ConditionalSelect(Vector128.GreaterThan(along, none), Vector128.MinNative(crossing, end + end), none));
        float to = Least(Vector128.ConditionalSelect(Vector128.LessThan(along, none), Vector128.MaxNative(crossing, -end), end));
        return (Math.Max(float.ConvertToIntegerNative<int>(from), 0), Math.Min(float.ConvertToIntegerNative<int>(to + 1), last));
    }

    /// <summary>Each of the three corners gives way to the one that follows it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector128<float> Next(Vector128<float> corners) => Vector128.Shuffle(corners, Vector128.Create(1, 2, 0, 0));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Least(Vector128<float> three) => Vector128.MinNative(three, Vector128.MinNative(Next(three), Next(Next(three))))[0];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static float Most(Vector128<float> three) => Vector128.MaxNative(three, Vector128.MaxNative(Next(three), Next(Next(three))))[0];
}
