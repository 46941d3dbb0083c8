/*
 * Match an item when its group or its rarity is in the filter's list, so an empty list matches
 * nothing.
 */
namespace Items;

public sealed class ItemFilter_ItemGroup : ItemFilter
{
    public List<ItemGroupType> filters = [];

    public override bool IsFilterMatch(ItemConfig config) => filters.Contains(config.GroupType);
}

public sealed class ItemFilter_Rarity : ItemFilter
{
    public List<ItemRarity> filters = [];

    public override bool IsFilterMatch(ItemConfig config) => filters.Contains(config.Rarity);
}
