namespace Engine;

public static class Physics
{
    /// <summary>The nearest hit among some colliders, the first of equally near ones. Those that are off are passed over.</summary>
    public static bool Hit(Ray ray, IReadOnlyList<Collider> among, out RayHit hit)
    {
        hit = default;
        for (int i = 0; i < among.Count; i++)
            if (among[i] is { IsOn: true } collider && collider.Hit(ray, out RayHit found)
                && (hit.Collider == null || found.Distance < hit.Distance))
                hit = found;
        return hit.Collider != null;
    }

    /// <summary>Two colliders pass each other unnoticed, or no longer do.</summary>
    public static void Ignore(Collider one, Collider other, bool ignore = true) => Contacts.Ignore(one, other, ignore);
}
