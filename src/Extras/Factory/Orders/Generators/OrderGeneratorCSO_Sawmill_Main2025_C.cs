/*
 * Decides whether a product suits an order, how much is asked and what it pays, from the
 * production and stock that the market reports. Production is multiplied by 60 before it is
 * compared or passed on. The reckoning of amounts and rewards is left to one helper, which is
 * built from the world and the two balance configs.
 */
using Brackwen.PackageFeature;
using KZRA.Core;

namespace Brackwen.OrderFeature;

/// <summary>Reckons amounts and rewards from where in the factory something is made.</summary>
public sealed class OrderGeneratorCSO_Sawmill_Main2025_C : AOrderGeneratorCSO_Sawmill_Main
{
    public OrderGeneratorConfig.RequireBalanceConfig requireBalanceConfig = new();
    public OrderGeneratorConfig.RewardBalanceConfig rewardBalanceConfig = new();

    [Reset] private OrderGeneratorHelper_ForBAndC? _helper;

    /// <summary>
    /// Built at first use with the config objects of that moment. Another object put into either
    /// field later has no effect until _helper is null again.
    /// </summary>
    private OrderGeneratorHelper_ForBAndC Helper => _helper ??= new(World, requireBalanceConfig, rewardBalanceConfig);

    /// <summary>
    /// Either minimum is enough: with a productivity minimum of 120, a production of 2 gives 2 * 60
    /// = 120 and passes even with no stock.
    /// </summary>
    protected override bool IsGoodAt(Order2GeneratorSupport_ProductConfig config, OrderMarket market) =>
        config.hardOrderRequirementConfig.minPackageProductivityInVolume <= market.GetProduction(config.packageMapping) * 60
        || config.hardOrderRequirementConfig.minPackageStoredInVolume <= market.GetStock(config.packageMapping);

    protected override PackageMapping? PickForHard(IReadOnlyList<PackageMapping> chain) => chain.GetRandom();

    protected override int GetAmount(Order order, OrderMarket market) =>
        Helper.CalculateOrderAmount(order, market.GetProduction(order.product!) * 60, IsX2SpeedPlaying);

    protected override int GetBizPoints(Order order) => Helper.CalculateFinalBizpointReward(order);

    /// <summary>These orders bring materials, but neither gears nor dice.</summary>
    protected override double GetRewardAmount(Order order, RewardType reward) => reward is RewardType.Gear or RewardType.DiceRoll_WW ? 0
        : Helper.SetupRewards_CalculateRewardFinalAmount(order, reward, rounded: true);
}
