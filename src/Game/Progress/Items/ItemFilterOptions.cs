using Brackwen;
using Engine;

namespace Items;

/// <summary>Which things to wear the player wants to see.</summary>
public abstract class ItemFilterOption : FilterOption
{
    public abstract bool IsMatch(ItemConfig config);
}

public sealed class FilterOptionRarity(RarityConfig config) : ItemFilterOption
{
    public RarityConfig Config => config;

    public override string DisplayName => config.DisplayName;

    public override Color Color => config.TextColor;

    public override bool IsMatch(ItemConfig item) => item.Rarity == config.Rarity;
}

public sealed class FilterOptionType(ItemGroupTypeConfig config) : ItemFilterOption
{
    public ItemGroupTypeConfig Config => config;

    public override string DisplayName => config.DisplayName;

    public override Sprite? Icon => config.Icon;

    public override bool IsMatch(ItemConfig item) => item.GroupType == config.Type;
}

public sealed class FilterOptionItemSet(ItemSet itemSet) : ItemFilterOption
{
    public ItemSet ItemSet => itemSet;

    public override string DisplayName => itemSet.DisplayName;

    public override Sprite? Icon => itemSet.Configs[0].VisualConfig.Icon;

    public override bool IsMatch(ItemConfig item) => itemSet.Contain(item);
}
