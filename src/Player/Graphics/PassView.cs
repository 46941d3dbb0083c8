using System.Runtime.CompilerServices;
using Engine;
using N = System.Numerics;

namespace Player.Graphics;

/// <summary>What a pass looks at: a mapping to −1 to 1 on each axis.</summary>
/// <param name="Before">What is known to be hidden is not seen.</param>
internal readonly record struct PassView(Matrix4 ToClip, LastSight? Before = null)
{
    /// <summary>What is nearer to a viewer with perspective does not count.</summary>
    private const float Nearest = 0.1f;

    private readonly N.Matrix4x4 _toClip = ToClip;
    private readonly bool _isFlat = (ToClip.M30, ToClip.M31, ToClip.M32) == (0, 0, 0);

    /// <summary>A picture without perspective of what lies around a point.</summary>
    public static PassView Around(Vector3 center, Quaternion rotation, Vector3 halfSize) =>
        new(Matrix4.Scale(new(1 / halfSize.X, 1 / halfSize.Y, 1 / halfSize.Z)) * Matrix4.Place(center, rotation, Vector3.One).Inverse);

    /// <summary>Where a box lies in the picture: beside it if all of it is behind the viewer.</summary>
    public Box InPicture(in Box box)
    {
        if (_isFlat) return box.Mapped(ToClip);
        Span<N.Vector4> corners = stackalloc N.Vector4[8];
        for (int i = 0; i < 8; i++)
        {
            Vector3 side = new((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            corners[i] = N.Vector4.Transform((N.Vector3)(box.Center + Vector3.Scale(side, box.Extents)), _toClip);
        }
        N.Vector4 low = new(float.PositiveInfinity), high = -low;
        for (int i = 0; i < 8; i++)
        {
            N.Vector4 corner = corners[i];
            if (corner.W >= Nearest) Include(corner);
            else
                for (int side = 1; side < 8; side *= 2)
                    if (corners[i ^ side] is var other && other.W > Nearest)
                        Include(N.Vector4.Lerp(corner, other, (Nearest - corner.W) / (other.W - corner.W)));
        }
        return low.X > high.X ? new(Vector3.One * 2, Vector3.Zero) : Box.Between(new(low.X, low.Y, low.Z), new(high.X, high.Y, high.Z));

        void Include(N.Vector4 point)
        {
            point /= point.W;
            (low, high) = (N.Vector4.Min(low, point), N.Vector4.Max(high, point));
        }
    }

    /// <summary>Whether any of a box can be in the picture.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Sees(in Box box)
    {
        if (!_isFlat) return SeesWithPerspective(box);
        N.Vector4 middle = _toClip.X * box.Center.X + _toClip.Y * box.Center.Y + _toClip.Z * box.Center.Z + _toClip.W;
        N.Vector4 reach = N.Vector4.Abs(_toClip.X * box.Extents.X) + N.Vector4.Abs(_toClip.Y * box.Extents.Y) + N.Vector4.Abs(_toClip.Z * box.Extents.Z);
        return N.Vector4.LessThanOrEqualAll(N.Vector4.Abs(middle), reach + new N.Vector4(1, 1, 1, float.PositiveInfinity));
    }

    private bool SeesWithPerspective(in Box box)
    {
        Box seen = InPicture(box);
        return MathF.Abs(seen.Center.X) <= 1 + seen.Extents.X && MathF.Abs(seen.Center.Y) <= 1 + seen.Extents.Y
            && MathF.Abs(seen.Center.Z) <= 1 + seen.Extents.Z && Before?.Hides(box) != true;
    }
}
