namespace Engine;

/// <summary>Finds what someone may have meant.</summary>
public static class Nearest
{
    private const int ShortestPart = 3;

    /// <summary>Reads <c>; nearest: "text"</c>, or nothing if no name is near.</summary>
    public static string Hint(string wrong, IEnumerable<string> names) => Find(wrong, names) is { } name ? $"; nearest: \"{name}\"" : "";

    private static string? Find(string wrong, IEnumerable<string> names)
    {
        IReadOnlyCollection<string> all = [.. names];
        // "Count" may mean "FilledCount", though a stranger is nearer by its letters.
        string? best = wrong.Length < ShortestPart ? null
            : all.Where(name => name.Contains(wrong, StringComparison.OrdinalIgnoreCase)).MinBy(static name => name.Length);
        if (best != null) return best;
        int least = Math.Max(2, wrong.Length / 2) + 1;
        foreach (string name in all)
        {
            if (Math.Abs(name.Length - wrong.Length) >= least || Distance(wrong, name) is var distance && distance >= least) continue;
            (best, least) = (name, distance);
        }
        return best;
    }

    /// <summary>How many letters have to be put in, taken out, replaced or swapped with the next one.</summary>
    private static int Distance(string a, string b)
    {
        int[,] costs = new int[a.Length + 1, b.Length + 1];
        for (int i = 0; i <= a.Length; i++) costs[i, 0] = i;
        for (int j = 0; j <= b.Length; j++) costs[0, j] = j;
        for (int i = 1; i <= a.Length; i++)
        {
            for (int j = 1; j <= b.Length; j++)
            {
                int replace = char.ToUpperInvariant(a[i - 1]) == char.ToUpperInvariant(b[j - 1]) ? 0 : 1;
                int cost = Math.Min(Math.Min(costs[i - 1, j], costs[i, j - 1]) + 1, costs[i - 1, j - 1] + replace);
                if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1]) cost = Math.Min(cost, costs[i - 2, j - 2] + 1);
                costs[i, j] = cost;
            }
        }
        return costs[a.Length, b.Length];
    }
}
