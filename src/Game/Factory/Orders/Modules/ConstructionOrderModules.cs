using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core;

namespace Brackwen.OrderFeature;

/// <summary>Makes orders for wood: of what there is, or of what the factory makes.</summary>
public abstract class AConstructionOrderModule : AssetContentSaveless, IConstructionOrderModule
{
    /// <summary>What it makes is ordered while there is neither a workshop nor another machine.</summary>
    public MachineDataCSO? fallbackMachine;

    /// <summary>Null if no amount of the product suits.</summary>
    public abstract Order? GenerateConstructionOrder(float brackwenAmount, bool skipStockCheck);

    /// <summary>The workshop itself is still being built.</summary>
    protected bool IsSiteMissing => World.ConstructionManager?.SiteModule.IsSiteBuilt != true;

    /// <summary>The first that the factory makes.</summary>
    protected PackageMapping? GetSimpleProduct(OrderMarket market) =>
        (market.Machines.FirstOrDefault() ?? fallbackMachine)?.ProductionModule.ProductionPackageMapping;

    /// <summary>How much wood there is in packages of the product.</summary>
    protected static float GetWood(OrderMarket market, PackageMapping product) =>
        product.GetConstructionBrackwenCount() * market.GetStock(product);

    /// <summary>What is there comes first, then what gives much wood.</summary>
    protected static PackageMapping? PickBest(OrderMarket market, IEnumerable<PackageMapping> candidates) => candidates
        .OrderByDescending(product => market.GetStock(product) > 0)
        .ThenByDescending(static product => product.GetConstructionBrackwenCount())
        .ThenBy(product => GetWood(market, product)).FirstOrDefault();

    protected static int CountPackages(float brackwenAmount, PackageMapping product)
    {
        float count = MathF.Ceiling(brackwenAmount / product.GetConstructionBrackwenCount());
        return float.IsFinite(count) ? (int)count : 0;
    }

    protected static Order Fill(Order order, PackageMapping product, int amount)
    {
        order.orderTarget = OrderTarget.Construction;
        (order.quantity, order.quality) = (Order.QuantityType.Plenty, Order.QualityType.Good);
        order.Customer = CustomerConfig.Instance.customers.GetRandom();
        (order.product, order.amount) = (product, amount);
        return order;
    }
}

public sealed class ConstructionOrderModuleV1 : AConstructionOrderModule
{
    [Needed] public OrderManager orderManager = null!;

    public override Order? GenerateConstructionOrder(float brackwenAmount, bool skipStockCheck)
    {
        OrderMarket market = new(World);
        PackageMapping? product = IsSiteMissing ? GetSimpleProduct(market) : market.ProductsInStock.GetRandom();
        product ??= market.Productions.Where(static made => made.Value > 0).OrderByDescending(static made => made.Value)
            .FirstOrDefault().Key;
        // The factory stands still: there will be something another time.
        if (product == null && !skipStockCheck) return null;
        product ??= PickBest(market, market.Stock.Keys.Union(market.Productions.Keys));
        if (product == null)
        {
            Logger.Error<ConstructionOrderModuleV1>("Cant find product to convert to brackwen");
            return null;
        }
        if (!skipStockCheck) brackwenAmount = Math.Min(brackwenAmount, GetWood(market, product));
        int amount = CountPackages(brackwenAmount, product);
        return amount < 1 ? null : Fill(orderManager.SpawnOrder(), product, amount);
    }
}

public sealed class ConstructionOrderModuleV2 : AConstructionOrderModule
{
    [Needed] public Order2GenerateParamsProvider orderGenerateParamsProvider = null!;

    public override Order? GenerateConstructionOrder(float brackwenAmount, bool skipStockCheck)
    {
        OrderMarket market = new(World);
        if (market.Productions.Count > 0 && market.Productions.Values.All(static made => made <= 0)) return null;
        PackageMapping[] candidates = [.. market.Stock.Keys.Union(market.Productions.Keys)];
        PackageMapping? product;
        if (skipStockCheck) product = candidates.GetRandom();
        else
        {
            product = candidates.Where(candidate => GetWood(market, candidate) > 0).ToArray().GetRandom();
            // There will be something another time.
            if (product == null) return null;
            brackwenAmount = Math.Min(brackwenAmount, GetWood(market, product));
        }
        if (IsSiteMissing) product = GetSimpleProduct(market);
        product ??= market.Productions.Keys.ToArray().GetRandom() ?? GetSimpleProduct(market);
        if (product == null)
        {
            Logger.Error<ConstructionOrderModuleV2>("Cant find product to convert to brackwen");
            return null;
        }
        int amount = CountPackages(brackwenAmount, product);
        if (amount >= 1) return Fill(orderGenerateParamsProvider.GetGenerateParams().SpawnOrderFunc(), product, amount);
        Logger.Error<ConstructionOrderModuleV2>("Zero amount. Can not generate construction order");
        return null;
    }
}
