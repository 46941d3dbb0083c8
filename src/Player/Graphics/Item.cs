using Engine;

namespace Player.Graphics;

/// <summary>One copy of a mesh in the world.</summary>
internal readonly record struct Item(GpuMesh Mesh, GpuMesh.Copy Copy, Box Box, Surface Surface, bool CastsShadow)
{
    /// <summary>Lays the world onto the ground, as the sun lays shadows.</summary>
    public static readonly Matrix4 Fall = Matrix4.Identity with
    {
        M01 = -SunPass.Direction.X / SunPass.Direction.Y, M11 = 0, M21 = -SunPass.Direction.Z / SunPass.Direction.Y,
    };

    /// <summary>The box around the thing and the shadow that it throws on the ground.</summary>
    public static Box WithShadow(Box box)
    {
        Vector3 sun = SunPass.Direction, fall = sun * (MathF.Max(box.Max.Y, 0) / sun.Y);
        return box.Including(box.Min - fall).Including(box.Max - fall);
    }
}
