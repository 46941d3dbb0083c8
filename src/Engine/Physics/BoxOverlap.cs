namespace Engine;

/// <summary>Whether the boxes of two colliders overlap, however they are turned.</summary>
internal static class BoxOverlap
{
    public static bool Test(Collider one, Collider other)
    {
        if (!one.Bounds.Overlaps(other.Bounds)) return false;
        Matrix4 a = one.Transform.ToWorld, b = other.Transform.ToWorld;
        Box boxA = one.LocalBox, boxB = other.LocalBox;
        ReadOnlySpan<Vector3> axes = [a.AxisX, a.AxisY, a.AxisZ, b.AxisX, b.AxisY, b.AxisZ];
        ReadOnlySpan<Vector3> halfEdges =
        [
            axes[0] * boxA.Extents.X, axes[1] * boxA.Extents.Y, axes[2] * boxA.Extents.Z,
            axes[3] * boxB.Extents.X, axes[4] * boxB.Extents.Y, axes[5] * boxB.Extents.Z,
        ];
        Vector3 apart = b.Point(boxB.Center) - a.Point(boxA.Center);

        // Boxes are apart if their shadows on some line are; only the lines across faces and across pairs of edges can show it.
        for (int i = 0; i < 3; i++)
        {
            if (AreApart(Vector3.Cross(axes[i], axes[(i + 1) % 3]), halfEdges, apart)) return false;
            if (AreApart(Vector3.Cross(axes[i + 3], axes[(i + 1) % 3 + 3]), halfEdges, apart)) return false;
            for (int j = 3; j < 6; j++)
                if (AreApart(Vector3.Cross(axes[i], axes[j]), halfEdges, apart)) return false;
        }
        return true;
    }

    private static bool AreApart(Vector3 line, ReadOnlySpan<Vector3> halfEdges, Vector3 apart)
    {
        float reach = 0;
        foreach (Vector3 edge in halfEdges) reach += MathF.Abs(Vector3.Dot(line, edge));
        return MathF.Abs(Vector3.Dot(line, apart)) > reach;
    }
}
