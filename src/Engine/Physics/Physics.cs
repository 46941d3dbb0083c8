namespace Engine;

public static class Physics
{
    /// <summary>The nearest hit among some colliders; the first of equally near ones.</summary>
    [DeclaredOnly]
    public static bool Hit(Ray ray, IReadOnlyList<Collider> among, out RayHit hit)
    {
        hit = default;
        return false;
    }

    /// <summary>Two colliders pass each other unnoticed, or no longer do.</summary>
    [DeclaredOnly]
    public static void Ignore(Collider one, Collider other, bool ignore = true) { }
}
