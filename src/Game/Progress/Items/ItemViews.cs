using Engine;
using KZRA.Core.MVC;

namespace Items;

/// <summary>Something to wear, as a list or a reward shows it.</summary>
public sealed class ItemConfigView : View<ItemConfig>
{
    public string? DisplayName => Data?.VisualConfig.DisplayName;

    public Sprite? Icon => Data?.VisualConfig.Icon;

    public ItemRarity Rarity => Data?.Rarity ?? ItemRarity.None;

    public RarityConfig? RarityConfig => Data?.RarityConfig;

    public ItemGroupType GroupType => Data?.GroupType ?? ItemGroupType.Blueprint;

    public string? RarityText => RarityConfig?.DisplayName;

    public Color RarityColor => RarityConfig?.TextColor ?? Color.White;
}

/// <summary>One that the player owns. What it is stands in the view of its kind.</summary>
public sealed class ItemView : View<Item>
{
    public ItemConfig? Config => Data?.Config;

    public double Level => Data?.Level ?? 0;

    public bool IsMaxLevel => Data?.IsMaxLevel ?? false;

    public IReadOnlyList<ItemCurrentLevelBonus>? CurrentLevelBonuses => Data?.CurrentLevelBonuses;

    protected override void Follow(Item data) => Listen(data.OnLevelChanged, TriggerChangedAll);
}
