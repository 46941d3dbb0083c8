using Engine;

namespace OstrelExtra;

public static class PhysicsUtils
{
    /// <summary>The nearest hit within a distance; the first of equally near ones.</summary>
    public static bool RaycastShortest(Ray ray, out RayHit hit, IReadOnlyList<Collider> cols, float maxDist = float.PositiveInfinity)
    {
        if (Physics.Hit(ray, cols, out hit) && hit.Distance <= maxDist) return true;
        hit = default;
        return false;
    }
}
