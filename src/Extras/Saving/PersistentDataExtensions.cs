namespace Varrow;

public static class PersistentDataExtensions
{
    /// <summary>An empty list needs no place in the file.</summary>
    public static void SetStringArray(this PersistentData data, string key, IReadOnlyCollection<string>? values)
    {
        if (values is { Count: > 0 }) data.Set(key, values.ToArray());
        else data.Remove(key);
    }

    /// <summary>Empty if there is none.</summary>
    public static IReadOnlyList<string> GetStringArray(this PersistentData data, string key) => data.Get<string[]?>(key) ?? [];
}
