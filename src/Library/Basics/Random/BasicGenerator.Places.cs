using Engine;

namespace OstrelExtra;

public static partial class BasicGenerator
{
    /// <summary>The golden angle, by which seeds in a sunflower follow each other.</summary>
    private const float SeedAngle = MathF.PI * 3.2360680f;

    /// <summary>
    /// Adds places until there are as many as wanted, each at a distance from the others. If none is far enough away after all
    /// tries, the farthest is taken.
    /// </summary>
    /// <param name="genAPos">Makes a place to try.</param>
    /// <param name="extraAvoid">Places to keep away from, too.</param>
    /// <param name="list">Filled further; a new one, if left out.</param>
    public static List<Vector3> GenerateSeparatedPositions(
        Func<Vector3> genAPos, int count, float dist, int maxTries, IReadOnlyList<Vector3>? extraAvoid = null, List<Vector3>? list = null)
    {
        list ??= [];
        while (list.Count < count)
        {
            Vector3 best = default;
            float farthest = -1;
            for (int tries = Math.Max(maxTries, 1); tries > 0 && farthest <= dist * dist; tries--)
            {
                Vector3 place = genAPos();
                float nearest = Math.Min(NearestSquared(place, list), NearestSquared(place, extraAvoid ?? []));
                if (nearest > farthest) (best, farthest) = (place, nearest);
            }
            list.Add(best);
        }
        return list;
    }

    /// <summary>Directions that share a sphere evenly.</summary>
    public static IEnumerable<Vector3> GenerateEvenlySpaceSpherePositions(int points)
    {
        for (int i = 0; i < points; i++)
        {
            float height = 1 - 2 * (i + 0.5f) / points, radius = MathF.Sqrt(1 - height * height), angle = i * SeedAngle;
            yield return new(MathF.Cos(angle) * radius, MathF.Sin(angle) * radius, height);
        }
    }

    private static float NearestSquared(Vector3 place, IReadOnlyList<Vector3> others)
    {
        float nearest = float.PositiveInfinity;
        for (int i = 0; i < others.Count; i++) nearest = Math.Min(nearest, (others[i] - place).LengthSquared);
        return nearest;
    }
}
