namespace Game.Tests.Live;

/// <summary>What prizes are worth in diamonds: by the prices of the shop, and what it doesn't sell by how fast it comes.</summary>
internal static class PrizeWorth
{
    private static readonly Dictionary<RewardType, double> Each = new()
    {
        [RewardType.Diamond] = 1, [RewardType.Cash] = 1 / 288.0, [RewardType.BizPoint] = 0.25, [RewardType.Gear] = 0.5, [RewardType.VillageCoin] = 0.16,
        [RewardType.AdTicket] = 6, [RewardType.DiceRoll_WW] = 4, [RewardType.ResourceNail] = 0.25, [RewardType.ResourcePaint] = 0.5, [RewardType.ResourceGlass] = 10,
        [RewardType.X4SpeedIAP20Min] = 30, [RewardType.X2OrderCoinIAP5h] = 40,
        [RewardType.FreeChest] = 15, [RewardType.PremiumChest] = 60, [RewardType.MissionPremiumChest] = 60, [RewardType.NewpassChest] = 40,
        [RewardType.BizChest] = 30, [RewardType.WorkshopChest] = 25, [RewardType.VillageChest] = 32, [RewardType.BlueprintChest] = 40,
        [RewardType.RareTreeChest] = 25, [RewardType.PremiumTreeChest] = 50, [RewardType.ItemChestSmall] = 40, [RewardType.ItemChestBig] = 90,
        [RewardType.ItemChestDeluxe] = 200, [RewardType.LegendaryChest] = 300, [RewardType.EventRandomLegendCardGen] = 300,
    };

    public static double Of(RewardCSO reward) => Of(reward.type, reward.AmountCSO is RewardCSOAmount_TimeTravelCash coins ? coins.timeTravel : reward.amount);

    /// <param name="amount">Seconds of work, if it brings coins.</param>
    public static double Of(RewardType type, double amount) => Each[type] * amount;
}
