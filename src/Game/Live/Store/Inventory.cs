using Engine;

namespace Varrow;

/// <summary>All that the store sells for real money.</summary>
public sealed partial class Inventory : AuthoredAsset, IKeyedValueProvider
{
    public sealed class Category
    {
        public string name = "No name";

        /// <summary>None of its products is sold.</summary>
        public bool ignoreOnBuild;

        /// <summary>What reports call its products.</summary>
        public string analyticsSKUGroup = "";

        public List<Product> products = [];

        public bool PurchasedAny => products.Exists(product => product.Purchased);
    }

    public List<Category> categories = [];

    private List<Product>? _products;

    public static Inventory Instance => Assets.Find<Inventory>("Inventory") ?? new();

    public IReadOnlyList<Product> Products => _products ??= ReadProducts();

    public string[] Keys => [.. Products.Select(product => product.id)];

    /// <summary>A product's value is its id: so authors choose one from the list.</summary>
    public object Get(string key) => key;

    public Product? Find(string? id) => Products.FirstOrDefault(product => product.id == id);

    private List<Product> ReadProducts()
    {
        foreach (Category category in categories)
            foreach (Product product in category.products) product.Category = category;
        return [.. categories.Where(category => !category.ignoreOnBuild).SelectMany(category => category.products)];
    }
}
