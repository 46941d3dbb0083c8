using Engine;

namespace Varrow;

/// <summary>All that the store sells.</summary>
[DeclaredOnly]
public sealed partial class Inventory : AuthoredAsset
{
    /// <summary>Null if the content has none.</summary>
    public static Inventory? Instance => null;

    public IReadOnlyList<Product> Products => [];

    public Product? Find(string id) => null;
}
