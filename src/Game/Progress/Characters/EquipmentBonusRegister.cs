/*
 * Keeps the bonuses of one applier in step with what is worn by taking out all that is applied and
 * adding everything anew, first of all in the constructor.
 */
using DynamicBonuses;

namespace CharacterXItem;

/// <summary>Lets what is worn help the factory: each thing by itself, and several of a set together.</summary>
public sealed class EquipmentBonusRegister
{
    private readonly IEquipments _equipments;
    private readonly BonusEffectApplier _applier;

    public EquipmentBonusRegister(IEquipments equipments, BonusEffectApplier applier)
    {
        (_equipments, _applier) = (equipments, applier);
        RefreshAllBonuses();
    }

    public void RefreshAllBonuses()
    {
        ClearAllBonuses();
        _applier.AddBonuses([.. _equipments.GetEquippedItems().SelectMany(static item => item.InventoryItem.Item.CurrentLevelBonuses),
            .. GetAllItemSetBonuses()]);
    }

    /// <summary>
    /// Works on a copy, as removing changes what is being read. Bonuses added to this applier from
    /// elsewhere go too.
    /// </summary>
    public void ClearAllBonuses() => _applier.RemoveBonuses([.. _applier.AppliedBonuses]);

    /// <summary>
    /// Two worn things of a set ask it for the bonuses of 2; an unworn set is asked with 0.
    /// </summary>
    private IEnumerable<IBonus> GetAllItemSetBonuses() => _equipments.System.ItemSystem.ItemSets.SelectMany(set =>
        set.CreateBonusesByItemCount(_equipments.GetEquippedItems().Count(item => set.Contain(item.Config))));
}
