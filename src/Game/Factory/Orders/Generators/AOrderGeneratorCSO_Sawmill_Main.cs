using Brackwen.PackageFeature;
using Engine;
using KZRA.Core;
using OstrelExtra.Composition;
using PowerUp_2024;

namespace Brackwen.OrderFeature;

/// <summary>
/// Offers what the factory makes now, measured in minutes of its work: one easy order, one medium and, once the factory is good at
/// something, one hard. How large they are and what they bring is up to the class.
/// </summary>
public abstract class AOrderGeneratorCSO_Sawmill_Main : OrderGeneratorCSO_Sawmill_Abstract
{
    /// <summary>The generator is at work.</summary>
    public BoolCSO? functionalCondition;

    /// <summary>The second order brings gears; from then on special orders wait for the second factory.</summary>
    public BoolCSO? gearRewardCondition;

    /// <summary>Orders count as if it did not run.</summary>
    public PowerUpCSO? powerUpX2Speed;

    /// <summary>What the very first customers want.</summary>
    public FirstOrderConfig firstOrderConfig = new();

    /// <summary>How often a special order comes, and how often to those who have subscribed.</summary>
    public SpecialConfig? specialConfig, specialConfigSubscribed;

    /// <summary>From the first machine to the last: hard orders ask for what is made last.</summary>
    public List<PackageType> packageChainOrder = [];

    [Needed] public Order2GeneratorSupport_ProductConfigSet productConfigSet = null!;

    private const float HardPart = 0.33f, MinMediumPart = 0.3f, MaxMediumPart = 0.7f;

    private int _sinceLastSpecialOrder;

    protected bool IsFirstFactory => World!.PrestigeIndex == 0;

    protected bool IsX2SpeedPlaying => powerUpX2Speed.OrNull()?.powerUpPlayer?.IsPlaying == true;

    private bool HasGears => gearRewardCondition.OrNull()?.Value == true;

    protected override void DoReset()
    {
        base.DoReset();
        _sinceLastSpecialOrder = 0;
    }

    protected override bool DoGetCanGenerateSawmillOrders() => functionalCondition.OrNull()?.Value == true;

    protected override IEnumerable<Order> DoGenerateSawmillOrders(int count, Func<Order> spawnOrderFunc)
    {
        OrderMarket market = new(World!);
        market.SupposeProduction(perSecond: 1);
        if (market.IsEmpty)
        {
            Logger.Error<OrderGeneratorCSO_Sawmill_Main2025>("No production. Can not generate order.");
            return [];
        }

        bool hasSpecial = SpecialOrderPacing.Next(specialConfig, specialConfigSubscribed, ref _sinceLastSpecialOrder)
            && !(HasGears && IsFirstFactory);
        List<Order> orders = OfferRules.Draw(count, market.World, hasSpecial, spawnOrderFunc);
        PackageMapping[] goodAt =
            [.. market.Productions.Keys.Where(product => productConfigSet.Find(product) is { } config && IsGoodAt(config, market))];
        SetDifficulties(orders, goodAt.Length > 0 && World!.Statistics?.TotalOrderProcessed > 0);
        if (World!.Statistics?.TotalOrderAccepted > 0) SetGoods(orders, market, goodAt);
        else SetFirstGoods(orders, market);
        for (int i = 0; i < orders.Count; i++)
        {
            orders[i].baseValue = orders[i].product is { } product ? market.GetValue(product, orders[i].amount) : 0;
            SetRewards(orders[i], i);
        }
        OfferRules.Finish(orders, CustomerConfig.Instance);
        return orders;
    }

    /// <summary>The factory can take hard orders of the product.</summary>
    protected abstract bool IsGoodAt(Order2GeneratorSupport_ProductConfig config, OrderMarket market);

    /// <summary>What a hard order asks for.</summary>
    /// <param name="chain">What the factory is good at, in the order in which it is made.</param>
    protected abstract PackageMapping? PickForHard(IReadOnlyList<PackageMapping> chain);

    /// <summary>Packages that fit the order's difficulty.</summary>
    protected abstract int GetAmount(Order order, OrderMarket market);

    protected abstract int GetBizPoints(Order order);

    /// <summary>For nails, paint and gears.</summary>
    protected abstract double GetRewardAmount(Order order, RewardType reward);

    private static void SetDifficulties(List<Order> orders, bool hasHard)
    {
        float mediumPart = hasHard ? HardPart : GameRandom.Range(MinMediumPart, MaxMediumPart);
        int medium = (int)MathF.Round(mediumPart * orders.Count), hard = hasHard ? medium : 0;
        Order[] shuffled = [.. orders.RandomShuffle() ?? []];
        for (int i = 0; i < shuffled.Length; i++)
            shuffled[i].difficulty = i < medium ? OrderDifficulty.Medium : i < medium + hard ? OrderDifficulty.Hard : OrderDifficulty.Easy;
    }

    private void SetFirstGoods(List<Order> orders, OrderMarket market)
    {
        PackageMapping? product = market.FindProduct(firstOrderConfig.packageType);
        Logger.Log<OrderGeneratorCSO_Sawmill_Main2025>(
            "Is first orders. Forcing all to {0} x{1} ({2})", firstOrderConfig.packageType, firstOrderConfig.amount, product);
        foreach (Order order in orders) (order.product, order.amount) = (product, firstOrderConfig.amount);
    }

    private void SetGoods(List<Order> orders, OrderMarket market, PackageMapping[] goodAt)
    {
        PackageMapping[] candidates = [.. market.Stock.Keys, .. market.Productions.Keys];
        PackageMapping[] leftOver = [.. market.Stock.Keys.Where(product => !market.Productions.ContainsKey(product))];
        PackageMapping? forHard =
            PickForHard([.. packageChainOrder.SelectMany(type => goodAt.Where(product => product.packageType == type))]);
        foreach (Order order in orders)
        {
            order.product = candidates.GetRandom();
            if (order.difficulty == OrderDifficulty.Hard)
            {
                if (forHard == null)
                    Logger.Error<OrderGeneratorCSO_Sawmill_Main2025>(
                        "No package in package chain. Can not pick last package for Hard order.");
                order.product = forHard ?? order.product;
            }
            // What no machine makes any more has to go first, and there will never be more of it.
            if (leftOver.Length > 0) order.product = leftOver.GetRandom();
            order.amount = Math.Max(1, leftOver.Length > 0 ? market.GetStock(order.product!) : GetAmount(order, market));
        }
    }

    /// <summary>The first factory knows only business points. Later one order brings gears as well, and one brings materials.</summary>
    private void SetRewards(Order order, int index)
    {
        order.OverrideBizPoints = 0;
        order.resourceRewards = [];
        if (!IsFirstFactory && order.isSpecial) return;
        if (!IsFirstFactory && index == 2 && TryAddResourceReward(order)) return;
        order.OverrideBizPoints = GetBizPoints(order) is > 0 and int points ? points : null;
        if (index == 1 && HasGears && GetRewardAmount(order, RewardType.Gear) is > 0 and double gears)
            order.CustomRewardsHandler.AddCustomReward(new(RewardType.Gear, gears));
    }

    private bool TryAddResourceReward(Order order)
    {
        if (OfferRules.DrawResource(CanOrderRewardIn(ResourceType.Nail), CanOrderRewardIn(ResourceType.Paint)) is not { } resource)
            return false;
        order.resourceRewards.Add(new(resource, GetRewardAmount(order, ResourceTypeUtils.ToRewardType(resource))));
        return true;
    }

    /// <summary>The workshop is at work and has room for it.</summary>
    private bool CanOrderRewardIn(ResourceType resource) => World?.ConstructionManager is { SiteModule.IsOperating: true } workshop
        && workshop.ResourceModule?.IsResourceFull(resource) == false;

    public sealed class FirstOrderConfig
    {
        public PackageType packageType = PackageType.Canted;
        public int amount = 1;
    }

    public sealed class SpecialConfig : SpecialOrderPacing;
}
