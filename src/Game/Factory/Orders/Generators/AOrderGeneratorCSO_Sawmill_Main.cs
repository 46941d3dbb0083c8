using Brackwen.PackageFeature;
using Engine;
using KZRA.Core;
using OstrelExtra.Composition;
using PowerUp_2024;

namespace Brackwen.OrderFeature;

/// <summary>
/// Offers what the factory makes now, measured in minutes of its work. What is offered together takes about as long and pays about as many
/// coins, so that the player chooses by what else it brings. How large orders are and how much they bring is up to the class.
/// </summary>
public abstract class AOrderGeneratorCSO_Sawmill_Main : OrderGeneratorCSO_Sawmill_Abstract
{
    /// <summary>The generator works while this is true.</summary>
    public BoolCSO? functionalCondition;

    /// <summary>One order brings gears; from then on special orders wait for the second factory.</summary>
    public BoolCSO? gearRewardCondition;

    /// <summary>Orders count as if it did not run.</summary>
    public PowerUpCSO? powerUpX2Speed;

    /// <summary>What the very first customers want.</summary>
    public OrderGeneratorConfig.FirstOrderConfig firstOrderConfig = new();

    /// <summary>How often a special order comes, and how often to those who have subscribed.</summary>
    public OrderGeneratorConfig.SpecialConfig? specialConfig, specialConfigSubscribed;

    /// <summary>From the first machine to the last: hard orders ask for what is made last.</summary>
    public List<PackageType> packageChainOrder = [];

    [Needed] public Order2GeneratorSupport_ProductConfigSet productConfigSet = null!;

    private static readonly OrderDifficulty[] Difficulties = [OrderDifficulty.Easy, OrderDifficulty.Medium, OrderDifficulty.Hard];

    [Reset] private int _sinceLastSpecialOrder;

    protected bool IsFirstFactory => World.PrestigeIndex == 0;

    protected bool IsX2SpeedPlaying => powerUpX2Speed?.PowerUpPlayer.IsPlaying == true;

    private bool HasGears => gearRewardCondition?.Value == true;

    protected override bool DoGetCanGenerateSawmillOrders() => functionalCondition?.Value == true;

    protected override IEnumerable<Order> DoGenerateSawmillOrders(int count, Func<Order> spawnOrderFunc)
    {
        OrderMarket market = new(World);
        market.SupposeProduction(perSecond: 1);
        if (market.IsEmpty)
        {
            Logger.Error<AOrderGeneratorCSO_Sawmill_Main>("No production. Can not generate order.");
            return [];
        }

        Order[] present = [.. World.OrderManager.GetOffers()];
        bool hasSpecial = !Array.Exists(present, static order => order.isSpecial)
            && SpecialOrderPacing.Next(specialConfig, specialConfigSubscribed, ref _sinceLastSpecialOrder) && !(HasGears && IsFirstFactory);
        List<Order> orders = OfferRules.Draw(count, market.World, hasSpecial, spawnOrderFunc);
        PackageMapping[] goodAt =
            [.. market.Productions.Keys.Where(product => productConfigSet.Find(product) is { } config && IsGoodAt(config, market))];
        bool canBeHard = goodAt.Length > 0 && World.Statistics.TotalOrderProcessed > 0;
        OrderDifficulty difficulty = present.FirstOrDefault()?.difficulty ?? Difficulties[GameRandom.Range(0, canBeHard ? 3 : 2)];
        foreach (Order order in orders) order.difficulty = difficulty;
        if (World.Statistics.TotalOrderAccepted > 0) SetGoods(orders, present, market, goodAt);
        else SetFirstGoods(orders, market);
        for (int i = 0; i < orders.Count; i++)
        {
            orders[i].baseValue = World.OrderManager.GetBaseValue(orders[i], market);
            SetRewards(orders[i], [.. present, .. orders.Take(i)]);
        }
        OfferRules.SetCustomers(orders, World.OrderManager);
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

    /// <summary>How much of a material, gears or dice an order brings.</summary>
    protected abstract double GetRewardAmount(Order order, RewardType reward);

    private void SetFirstGoods(List<Order> orders, OrderMarket market)
    {
        PackageMapping? product = market.FindProduct(firstOrderConfig.packageType);
        Logger.Log<AOrderGeneratorCSO_Sawmill_Main>(
            "Is first orders. Forcing all to {0} x{1} ({2})", firstOrderConfig.packageType, firstOrderConfig.amount, product);
        foreach (Order order in orders) (order.product, order.amount) = (product, firstOrderConfig.amount);
    }

    /// <summary>Customers who come together want different things, as far as the factory makes them.</summary>
    private void SetGoods(List<Order> orders, Order[] present, OrderMarket market, PackageMapping[] goodAt)
    {
        List<PackageMapping> wanted = [.. present.Select(static order => order.product!)];
        PackageMapping[] candidates = [.. market.Stock.Keys, .. market.Productions.Keys];
        PackageMapping[] leftOver = [.. market.Stock.Keys.Where(product => !market.Productions.ContainsKey(product))];
        PackageMapping[] chain = [.. packageChainOrder.SelectMany(type => goodAt.Where(product => product.PackageType == type))];
        foreach (Order order in orders)
        {
            order.product = PreferNew(candidates).GetRandom();
            if (order.difficulty == OrderDifficulty.Hard)
            {
                PackageMapping? forHard = PickForHard(PreferNew(chain));
                if (forHard == null)
                    Logger.Error<AOrderGeneratorCSO_Sawmill_Main>(
                        "No package in package chain. Can not pick last package for Hard order.");
                order.product = forHard ?? order.product;
            }
            // What no machine makes any more has to go first, and there will never be more of it.
            if (leftOver.Length > 0) order.product = leftOver.GetRandom();
            order.amount = Math.Max(1, leftOver.Length > 0 ? market.GetStock(order.product!) : GetAmount(order, market));
            wanted.Add(order.product!);
        }

        PackageMapping[] PreferNew(PackageMapping[] products) => products.Except(wanted).ToArray() is { Length: > 0 } others ? others : products;
    }

    /// <summary>
    /// One order brings gears as well, one brings materials, and the others twice the business points. The first factory knows no materials, a live
    /// event no gears.
    /// </summary>
    /// <param name="others">The orders that are offered with it.</param>
    private void SetRewards(Order order, Order[] others)
    {
        order.OverrideBizPoints = 0;
        order.resourceRewards = [];
        if (GetRewardAmount(order, RewardType.DiceRoll_WW) is > 0 and var dice) order.CustomRewardsHandler.AddCustomReward(new(RewardType.DiceRoll_WW, dice));
        if (!IsFirstFactory && order.isSpecial) return;
        double gears = HasGears && !Array.Exists(others, static other => other.GetRewardAmount(RewardType.Gear) > 0)
            ? GetRewardAmount(order, RewardType.Gear) : 0;
        if (gears > 0) order.CustomRewardsHandler.AddCustomReward(new(RewardType.Gear, gears));
        else if (!IsFirstFactory && !Array.Exists(others, static other => other.HasAnyResourceReward) && TryAddResourceReward(order)) return;
        int timesPoints = HasGears && gears == 0 ? 2 : 1;
        order.OverrideBizPoints = GetBizPoints(order) is > 0 and int points ? timesPoints * points : null;
    }

    private bool TryAddResourceReward(Order order)
    {
        if (OfferRules.DrawResource(CanOrderRewardIn(ResourceType.Nail), CanOrderRewardIn(ResourceType.Paint)) is not { } resource)
            return false;
        order.resourceRewards.Add(new(resource, GetRewardAmount(order, ResourceTypeUtils.ToRewardType(resource))));
        return true;
    }

    /// <summary>The workshop is at work and has room for it.</summary>
    private bool CanOrderRewardIn(ResourceType resource) => World.ConstructionManager is { SiteModule.IsOperating: true } workshop
        && !workshop.ResourceModule.IsResourceFull(resource);
}
