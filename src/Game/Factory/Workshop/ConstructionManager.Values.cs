using Varrow;

// The numbers of a workshop can stand in conditions.
public sealed partial class ConstructionManager : IValueTrigger
{
    internal enum Category
    {
        Available = 0,
        SiteBuilt = 1,
        Brackwen = 2,
        Nails = 3,
        Paint = 4,
        ExpressOrder = 5,
        ActiveExpressOrder = 6,
        NeedResourceOffer = 7,
        Glass = 8,
    }

    private static readonly string[] _categoryNames =
        ["Available", "SiteBuilt", "Brackwen", "Nails", "Paint", "Express Order", "Active Express Order", "Need Resource Offer", "Glass"];

    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => _categoryNames;

    public double GetValue(int category) => (Category)category switch
    {
        Category.Available => SiteModule.IsAvailable ? 1 : 0,
        Category.SiteBuilt => SiteModule.IsSiteBuilt ? 1 : 0,
        Category.Brackwen => ResourceModule.GetResourceAmount(ResourceType.Brackwen),
        Category.Nails => ResourceModule.GetResourceAmount(ResourceType.Nail),
        Category.Paint => ResourceModule.GetResourceAmount(ResourceType.Paint),
        Category.Glass => ResourceModule.GetResourceAmount(ResourceType.Glass),
        Category.ExpressOrder => HasOrder(static order => order is { IsFlash: true, IsAccepted: true }),
        Category.ActiveExpressOrder => HasOrder(static order => order is { IsFlash: true, IsFlashTimeUp: false, IsUnderWay: true }),
        Category.NeedResourceOffer => HasOrder(static order => order.AllowResourceOffer),
        _ => 0,
    };

    string IValueTrigger.GetDescription(int category, double value) =>
        $"{_categoryNames.ElementAtOrDefault(category) ?? category.ToString()} {GetValue(category)}";

    internal void Tell(params ReadOnlySpan<Category> categories)
    {
        foreach (Category category in categories) ValueChanged?.Invoke((int)category, GetValue((int)category));
    }

    internal void Tell(ResourceType resource) => Tell(resource switch
    {
        ResourceType.Brackwen => Category.Brackwen,
        ResourceType.Nail => Category.Nails,
        ResourceType.Paint => Category.Paint,
        _ => Category.Glass,
    });

    private double HasOrder(Predicate<ConstructionOrder> which) => OrderModule.Orders.Exists(which) ? 1 : 0;
}
