using Engine;

namespace Varrow;

/// <summary>Something that sells a product under a name of its own.</summary>
public interface IAnalyticalPurchaseTarget
{
    string TargetName { get; }
}

public sealed record SimpleAnalyticalPurchaseTarget(string TargetName) : IAnalyticalPurchaseTarget;

/// <summary>Knows for reports which offer sells a product.</summary>
public static class AnalyticalPurchaseTargetProvider
{
    [RunState] private static readonly Dictionary<Inventory.Product, List<IAnalyticalPurchaseTarget>> PurchaseTargets = [];

    /// <summary>The latest offer counts; two for one product are a mistake.</summary>
    public static void Register(Inventory.Product product, IAnalyticalPurchaseTarget target)
    {
        if (!PurchaseTargets.TryGetValue(product, out List<IAnalyticalPurchaseTarget>? targets)) PurchaseTargets[product] = targets = [];
        targets.Add(target);
        if (targets.Count > 1)
            Logger.Error(nameof(AnalyticalPurchaseTargetProvider), "Multiple purchase targets registered to: {0}", product.id);
    }

    public static void Unregister(Inventory.Product product, IAnalyticalPurchaseTarget target) =>
        PurchaseTargets.GetValueOrDefault(product)?.Remove(target);

    /// <summary>Null if the product is sold as it is.</summary>
    public static IAnalyticalPurchaseTarget? Provide(Inventory.Product product) =>
        PurchaseTargets.GetValueOrDefault(product)?.LastOrDefault();
}
