/// <summary>Compares versions such as 1.12.0 number by number. A longer one is later than its beginning.</summary>
public static class VersionComparer
{
    public static bool IsLater(string vA, string vB) => Compare(vA, vB) > 0;

    public static int Compare(string vA, string vB)
    {
        IReadOnlyList<int> a = GetVersionNumbers(vA), b = GetVersionNumbers(vB);
        for (int i = 0; i < a.Count && i < b.Count; i++)
            if (a[i] != b[i]) return a[i].CompareTo(b[i]);
        return a.Count.CompareTo(b.Count);
    }

    /// <summary>What is no number counts as 0.</summary>
    public static IReadOnlyList<int> GetVersionNumbers(string version) =>
        [.. version.Split('.').Select(part => int.TryParse(part, out int number) ? number : 0)];
}
