using Engine;

namespace Player.Graphics;

/// <summary>What a pass looks at: a mapping to −1 to 1 on each axis.</summary>
internal readonly record struct PassView(Matrix4 ToClip)
{
    /// <summary>A picture without perspective of what lies around a point.</summary>
    public static PassView Around(Vector3 center, Quaternion rotation, Vector3 halfSize) =>
        new(Matrix4.Scale(new(1 / halfSize.X, 1 / halfSize.Y, 1 / halfSize.Z)) * Matrix4.Place(center, rotation, Vector3.One).Inverse);

    /// <summary>Whether any of a box can be in the picture.</summary>
    public bool Sees(in Box box)
    {
        // With perspective, what is wide is compared with the widest place of the box.
        float w = ToClip.M30 * box.Center.X + ToClip.M31 * box.Center.Y + ToClip.M32 * box.Center.Z + ToClip.M33;
        w += MathF.Abs(ToClip.M30) * box.Extents.X + MathF.Abs(ToClip.M31) * box.Extents.Y + MathF.Abs(ToClip.M32) * box.Extents.Z;
        if (w <= 0) return false;
        Box mapped = box.Mapped(ToClip);
        return MathF.Abs(mapped.Center.X) <= w + mapped.Extents.X
            && MathF.Abs(mapped.Center.Y) <= w + mapped.Extents.Y
            && MathF.Abs(mapped.Center.Z) <= w + mapped.Extents.Z;
    }
}
