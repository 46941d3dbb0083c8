// What an order of it takes and pays.
public sealed partial class Blueprint
{
    private ConstructionManager Workshop => Manager.Manager;

    public double CashMultiplier => GetCashMultiplier(CurrentLevel);

    public double DiamondMultiplier => GetDiamondMultiplier(CurrentLevel);

    /// <summary>Seconds, before anyone makes it faster.</summary>
    public double TotalDuration => IsFirstOrder && info.firstOrderDuration > 0 ? info.firstOrderDuration : info.totalDuration;

    /// <summary>Seconds, with everyone who works there.</summary>
    public double GetActualTotalDuration() => TotalDuration / Workshop.BuildSpeedMult;

    public double GetActualTotalCost(ResourceType type) => parts.Sum(part => part.GetActualCost(type, Workshop.GetResourceCostMult(type)));

    /// <summary>Seconds, before anyone makes it faster: those of its own, or its share of what the others leave.</summary>
    public double GetPartDuration(ConstructionPartConfig part)
    {
        if (part.durationFixed > 0) return part.durationFixed;
        double weights = parts.Sum(static other => other.durationFixed > 0 ? 0 : other.durationWeight);
        return weights > 0 ? (TotalDuration - parts.Sum(static other => other.durationFixed)) / weights * part.durationWeight : 0;
    }

    public double GetCashMultiplier(int level) => info.cashMultiplies.GetValue(level, 0);

    public double GetDiamondMultiplier(int level) => info.diamondMultiplies.GetValue(level, 0);

    public double GetReputationMultiplier(int level) =>
        info.reputationMultiplies.GetValue(level, 0) * Workshop.Parameters.OrderReputationMult.Value;

    /// <summary>What an order gives now. Of diamonds, as many as come on average.</summary>
    public double GetActualRewardValue(RewardType type)
    {
        double value = type switch
        {
            RewardType.Cash => World.GetTimeTravelValue(rewards.timeTravel) * CashMultiplier,
            RewardType.Diamond => rewards.diamondChance > 0 ? rewards.diamondRange.Avg * DiamondMultiplier : 0,
            RewardType.Reputation => rewards.reputation * GetReputationMultiplier(CurrentLevel),
            RewardType.VillageBuildingXP => (villageXPFormula?.Evaluate(CurrentLevel) ?? 0) * Workshop.Parameters.VillageXPMult.Value,
            _ => rewards.GetChance(type) > 0 ? 1 : 0,
        };
        return Math.Round(value * Workshop.OrderValueMult);
    }

    /// <summary>False if it is always the same number.</summary>
    public bool TryGetActualRewardValueRange(RewardType type, out double from, out double to)
    {
        (from, to) = (0, 0);
        if (type != RewardType.Diamond || rewards.diamondChance <= 0 || rewards.diamondRange.a == rewards.diamondRange.b) return false;
        double multiplier = DiamondMultiplier * Workshop.OrderValueMult;
        (from, to) = (Math.Round(rewards.diamondRange.Min * multiplier), Math.Round(rewards.diamondRange.Max * multiplier));
        return true;
    }
}
