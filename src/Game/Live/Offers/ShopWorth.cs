using GameFrameworkV1;
using OstrelExtra.Composition;
using Shop;
using Varrow.Idle;

/// <summary>What things would cost in a world's shop today. Coins, and what it doesn't sell for diamonds, count nothing.</summary>
public static class ShopWorth
{
    /// <returns>In diamonds.</returns>
    public static double Of(IEnumerable<IComposedReward> goods, World world)
    {
        List<ShopItemCSO> shelf = [.. ContentSearch.All<ShopItemCSO>().Where(item => item.World == world)];
        return goods.Sum(good => good.GetAmount() * (good.Type == RewardType.Diamond ? 1
            : shelf.Select(item => PriceOf(good.Type, item)).DefaultIfEmpty().Max()));
    }

    /// <returns>The price of one in diamonds; 0 if the item sells something else.</returns>
    private static double PriceOf(RewardType type, ShopItemCSO item)
    {
        double amount = AmountOf(type, item);
        if (amount == 0) return 0;
        CurrencyCostCSO? price = item.Buyers.Select(static buyer => buyer.CurrencyCost).FirstOrDefault(static cost => cost is { Currency: Currency.Diamond });
        return price?.Cost / amount ?? 0;
    }

    private static double AmountOf(RewardType type, ShopItemCSO item)
    {
        if (item is ShopItemChestCSO { Chest: var chest }) return chest.ChestType == RewardTypeUtils.GetChestType(type) ? 1 : 0;
        return item.RewardBundle?.Rewards is [var only] && only.Type == type ? only.GetAmount() : 0;
    }
}
