/*
 * Builds the main rewards of a chest: an amount of diamonds, then an item from the holiday list,
 * then an item from a pool drawn by weight. The pool is the holiday list again or the other items
 * of common or rare rarity.
 */
using Engine;
using Items;
using KZRA.Core;
using OstrelExtra;

/// <summary>Diamonds, something that there is only on a holiday, and something else to wear.</summary>
public sealed class ChestRewardGeneratorCSO_Item_Halloween : AChestRewardGeneratorCSO
{
    [Needed] public ItemSystem itemSystem = null!;
    /// <summary>
    /// Serves as the first pool, as one choice for the second, and as the list of items kept out of
    /// the other two choices.
    /// </summary>
    public List<ItemConfig> halloweenItems = [];

    /// <summary>What the last thing is; of 100 together.</summary>
    public float secondReward_HalloweenItem_Chance, secondReward_CommonItem_Chance, secondReward_RareItem_Chance;

    /// <summary>The fewest and the most diamonds.</summary>
    public Vector2Int third_Diamond_Range;

    public override ChestRewardSet GenerateMainRewards(ChestCSO chest)
    {
        // One is added because the upper end of the range is left out; with a range of 5 to 10
        // this asks for 5 up to 11, and 10 can still come.
        int diamonds = GameRandom.Range(third_Diamond_Range.X, third_Diamond_Range.Y + 1);
        List<ChestReward> rewards = [ChestRewardGeneratorUtils.CreateReward(chest, RewardType.Diamond, diamonds, null)];
        // The holiday pool comes first and the drawn pool second. A pool that yields no item adds
        // no reward, so the set can be shorter than three.
        foreach (IReadOnlyList<ItemConfig> pool in (ReadOnlySpan<IReadOnlyList<ItemConfig>>)[halloweenItems, DrawPool()])
            if (pool.GetRandom<ItemConfig>() is { } item) rewards.Add(ChestRewardGeneratorUtils.CreateItem(chest, itemSystem, item));
        return new(rewards);
    }

    /// <summary>
    /// Chances of 60, 30 and 10 give the holiday list six draws in ten, common items three and rare
    /// items one.
    /// </summary>
    private List<ItemConfig> DrawPool() => BasicGenerator.GetWeightedRandom<List<ItemConfig>>([
        (halloweenItems, secondReward_HalloweenItem_Chance), (GetOthers(ItemRarity.Common), secondReward_CommonItem_Chance),
        (GetOthers(ItemRarity.Rare), secondReward_RareItem_Chance)])!;

    /// <summary>
    /// Holiday items are left out so that they come only by their own chance and not through their
    /// rarity as well.
    /// </summary>
    private List<ItemConfig> GetOthers(ItemRarity rarity) => [.. itemSystem.Configs.Where(item =>
        item.Rarity == rarity && item.GroupType is not (ItemGroupType.Blueprint or ItemGroupType.Companion) && !halloweenItems.Contains(item))];
}
