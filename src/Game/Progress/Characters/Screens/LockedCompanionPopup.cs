using Engine;
using Items;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

namespace CharacterXItem;

/// <summary>What a friend waits for before it comes.</summary>
public sealed class LockedCompanionPopup : MVCViewPopup<LockedCompanionEntry>;

/// <summary>A companion who is still to come. It doesn't change while it is shown.</summary>
public sealed class LockedCompanionEntry(CharacterCompanion companion)
{
    public CharacterCompanion Companion => companion;

    public IReadOnlyList<CompanionRequirement> Requirements { get; } =
        [.. FindConditions(companion).SelectMany(condition => FindRequirements(companion, condition))];

    /// <summary>It asks first for what must be worn.</summary>
    public bool IsAboutWearing { get; } = FindConditions(companion).FirstOrDefault() is EquipmentsSlotsEquippedRarityCondition;

    /// <summary>Those that can be shown, also of a group.</summary>
    private static IEnumerable<AConditionCSO> FindConditions(CharacterCompanion companion) =>
        (companion.UnlockCondition is ConditionGroupCSO group ? group.TryGetSubConditions() : [companion.UnlockCondition])
        .Where(static condition => condition is ItemsInventoryHistoryContainsCondition or EquipmentsSlotsEquippedRarityCondition);

    private static IEnumerable<CompanionRequirement> FindRequirements(CharacterCompanion companion, AConditionCSO condition)
    {
        CharacterXItem x = companion.CharacterXItem;
        return condition switch
        {
            ItemsInventoryHistoryContainsCondition had => had.RequiredItems.Select(item =>
                new CompanionRequirement(item.VisualConfig.Icon, item.VisualConfig.DisplayName, item.RarityConfig,
                    x.Inventory.History!.HasItemBeenAdded(item))),
            EquipmentsSlotsEquippedRarityCondition worn => worn.slotTypes.Select(slot =>
            {
                ItemGroupTypeConfig? group = x.System.ItemSystem.GetItemGroupTypeConfig(slot.EquipmentSlotToItemGroup());
                return new CompanionRequirement(
                    group?.Icon, group?.DisplayName, x.System.ItemSystem.GetRarityConfig(worn.ItemRarity),
                    x.Equipments.GetSlotByType(slot)?.Item?.Config.Rarity == worn.ItemRarity);
            }),
            _ => [],
        };
    }
}

/// <summary>Something that the player must once have had, or a place where something so rare must be worn.</summary>
public sealed record CompanionRequirement(Sprite? Icon, string? DisplayName, RarityConfig? RarityConfig, bool Meet);

public sealed class LockedCompanionEntryView : View<LockedCompanionEntry>
{
    public ItemConfig? CompanionConfig => Data?.Companion.ItemConfig;

    public IReadOnlyList<CompanionRequirement>? Requirements => Data?.Requirements;

    /// <summary>What is asked for in words.</summary>
    public string UnlockConditionString =>
        T._(Data is { IsAboutWearing: true } ? "Wardrobe/Comes when worn" : "Wardrobe/Comes when owned");
}

public sealed class CompanionRequirementView : View<CompanionRequirement>
{
    public bool Meet => Data?.Meet ?? false;

    public Color IconColor => Meet ? Color.White : new(0, 0, 0, 0.3f);
}
