using Engine;

namespace OstrelExtra;

/// <summary>
/// Scratch lists, one for each number that callers make up. A list comes with whatever its last user left in it; clear
/// it first and keep it no longer than the call.
/// </summary>
public static class CachedList<T>
{
    private static readonly Dictionary<int, List<T>> CachedLists = [];

    // What lies in them would outlive the run.
    static CachedList() => RunReset.Register(CachedLists.Clear);

    public static List<T> Get(int cachedIndex)
    {
        if (!CachedLists.TryGetValue(cachedIndex, out List<T>? list)) CachedLists[cachedIndex] = list = [];
        return list;
    }
}
