namespace Varrow;

public static class DataProviderExtension
{
    /// <summary>The bit of a filter; 0 for one that the provider does not have.</summary>
    public static int GetFilters(this IDataProvider provider, string name)
    {
        IReadOnlyList<string> filters = provider.BindingFilters;
        for (int bit = 0; bit < filters.Count; bit++)
            if (filters[bit] == name) return 1 << bit;
        return 0;
    }
}
