using Brackwen.PackageFeature;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Takes all numbers from what is written for the product.</summary>
public sealed class OrderGeneratorCSO_Sawmill_Main2025 : AOrderGeneratorCSO_Sawmill_Main
{
    protected override bool IsGoodAt(Order2GeneratorSupport_ProductConfig config, OrderMarket market) =>
        config.highPerformanceSpeedPerMin <= market.GetProduction(config.packageMapping) * 60;

    protected override PackageMapping? PickForHard(IReadOnlyList<PackageMapping> chain) => chain.LastOrDefault();

    /// <summary>Some minutes of the factory's work, or what there is of something that it does not make.</summary>
    protected override int GetAmount(Order order, OrderMarket market)
    {
        OrderConfig all = OrderConfig.Instance;
        double perMinute = market.GetProduction(order.product!) * 60, speed = IsFirstFactory && IsX2SpeedPlaying ? all.boostedFactor : 1;
        double amount = Math.Round((GetConfig(order)?.multiplier ?? 1) * (perMinute * speed * all.stretch.Rnd));
        return amount > 0 ? (int)amount : market.GetStock(order.product!);
    }

    protected override int GetBizPoints(Order order) =>
        OrderExternalCalculationModule.Reckon(World, order.quantity, GetWrittenAmount(order, RewardType.BizPoint));

    protected override double GetRewardAmount(Order order, RewardType reward)
    {
        double written = GetWrittenAmount(order, reward);
        if (reward == RewardType.Gear) return written;
        double capacity = World.GetSellableStorages().Sum(static storage => storage.MaxVolume);
        return Math.Round(written * OfferRules.GetResourceScaling(order, capacity));
    }

    private double GetWrittenAmount(Order order, RewardType reward) =>
        GetConfig(order)?.rewardsConfig.GetRewardAmount(reward, order.amount) ?? 0;

    /// <summary>Null, and a line in the log, if nobody has written it.</summary>
    private Order2GeneratorSupport_ProductConfig.DifficultyConfig? GetConfig(Order order)
    {
        if (productConfigSet.Find(order.product)?.GetDifficulty(order.difficulty) is { } config) return config;
        Logger.Error<OrderGeneratorCSO_Sawmill_Main2025>("No configuration for {0} orders of {1}", order.difficulty, order.product);
        return null;
    }
}
