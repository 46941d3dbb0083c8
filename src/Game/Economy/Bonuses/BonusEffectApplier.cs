using KZRA.Core.CallbackLists;

namespace DynamicBonuses;

/// <summary>Gives all bonuses of a feature to their endpoints, and takes them back.</summary>
public sealed class BonusEffectApplier
{
    public CallbackList<BonusEffectApplier> AppliedBonusListChanged { get; set; } = new();

    public List<IBonus> AppliedBonuses { get; set; } = [];

    public void AddBonuses(IEnumerable<IBonus> bonuses)
    {
        int before = AppliedBonuses.Count;
        foreach (IBonus bonus in bonuses)
        {
            if (AppliedBonuses.Contains(bonus)) continue;
            bonus.BonusEndpoint.AddBonusEffect(bonus);
            AppliedBonuses.Add(bonus);
        }
        if (AppliedBonuses.Count != before) AppliedBonusListChanged.Invoke(this);
    }

    public void RemoveBonuses(IEnumerable<IBonus> bonuses)
    {
        int before = AppliedBonuses.Count;
        foreach (IBonus bonus in bonuses)
            if (AppliedBonuses.Remove(bonus)) bonus.BonusEndpoint.RemoveBonusEffect(bonus);
        if (AppliedBonuses.Count != before) AppliedBonusListChanged.Invoke(this);
    }
}
