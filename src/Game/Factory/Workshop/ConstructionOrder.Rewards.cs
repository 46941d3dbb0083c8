using Engine;
using Varrow.Idle;

// What the customer pays. Chance has its say when the order comes, and again when it is claimed.
public sealed partial class ConstructionOrder
{
    internal static readonly RewardType[] Chests = [RewardType.FreeChest, RewardType.PremiumChest, RewardType.BizChest, RewardType.ItemChestSmall];

    private readonly List<(RewardType Type, double Amount)> _claimedRewards = [];

    /// <summary>What the player really got.</summary>
    public IReadOnlyList<(RewardType Type, double Amount)> ClaimedRewards => _claimedRewards;

    /// <summary>Hasty customers pay more, but not of everything. They keep to that even if it is late.</summary>
    public double GetFlashRewardMult(RewardType type) =>
        IsFlash && !manager.orders.excludedFromFlashRewardMult.Contains(type) ? manager.OrderModule.FlashOrderRewardMult : 1;

    public double GetRewardValue(RewardType type) => type switch
    {
        RewardType.Cash => _baseEarning * _cashMult * Blueprint.rewards.timeTravel * manager.OrderValueMult
            * Blueprint.CashMultiplier * GetFlashRewardMult(type),
        RewardType.Diamond => Blueprint.rewards.diamondChance > 0 ? Math.Round(_diamondRewardRaw * manager.OrderValueMult * Blueprint.DiamondMultiplier) : 0,
        RewardType.Reputation or RewardType.VillageBuildingXP => Math.Round(Blueprint.GetActualRewardValue(type) * GetFlashRewardMult(type)),
        _ => CustomRewardHandler.GetCustomRewards().FirstOrDefault(reward => reward.Type == type) is { } added
            ? GetAmount(added) : Blueprint.GetActualRewardValue(type),
    };

    private void GiveRewards()
    {
        World world = manager.World;
        if (Blueprint.HasFirstOrderReward) Blueprint.firstOrderRewards!.GiveRewardsToSelectedWorld();

        Give(RewardType.Cash, world.AddGold);
        if (GameRandom.Value <= Blueprint.rewards.diamondChance) Give(RewardType.Diamond, world.AddDiamond);
        Give(RewardType.Reputation, world.AddReputation);
        foreach (RewardType chest in Chests)
        {
            float chance = Blueprint.rewards.GetChance(chest) ?? 0;
            if (chance <= 0 || GameRandom.Value > chance) continue;
            world.RewardManager.AddAndQueueOneChest(
                RewardTypeUtils.GetChestType(chest), static result => RewardCommons.SendAnalyticsEvent_ChestOpen(result, "construction_order_reward"));
            _claimedRewards.Add((chest, 1));
        }
        if (Blueprint.VillageBuilding is { } house)
        {
            house.ChangeConstructedCount(1);
            Give(RewardType.VillageBuildingXP, house.AddXP);
        }
        RewardCommons.GiveEach(CustomRewardHandler.GetCustomRewards().ToArray(), reward =>
        {
            GivingRewardData giving = reward.PreviewRewardData;
            giving.Amount = GetAmount(reward);
            RewardCommons.GiveReward(world, giving, new(giving));
            _claimedRewards.Add((giving.Type, giving.Amount));
        });
    }

    private double GetAmount(RewardValue added) => Math.Round(added.Amount * GetFlashRewardMult(added.Type));

    private void Give(RewardType type, Action<double> give)
    {
        double amount = GetRewardValue(type);
        if (amount <= 0) return;
        give(amount);
        _claimedRewards.Add((type, amount));
    }

    private void DrawDiamonds() => _diamondRewardRaw = Blueprint.rewards.diamondRange.Rnd;
}
