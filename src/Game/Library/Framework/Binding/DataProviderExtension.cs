using Engine;

namespace Varrow;

[DeclaredOnly]
public static class DataProviderExtension
{
    /// <summary>The bit of a filter; 0 for one that the provider does not have.</summary>
    public static int GetFilters(this IDataProvider provider, string name) => 0;
}
