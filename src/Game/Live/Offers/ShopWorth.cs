using Shop;
using Varrow.Idle;

/// <summary>What things would cost in the shop today. Coins, and what the shop doesn't sell for diamonds, count nothing.</summary>
public static class ShopWorth
{
    /// <returns>In diamonds.</returns>
    public static double Of(IEnumerable<IComposedReward> goods) => goods.Sum(static good => good.GetAmount() * PriceOf(good.Type));

    private static double PriceOf(RewardType type) => type == RewardType.Diamond ? 1
        : !RewardTypeUtils.IsChest(type) ? 0
        : GameplayStatics.GameDomain?.GetAllAssetContents().OfType<ShopItemChestCSO>()
            .Where(item => item.World is { IsMainWorld: true } && item.Chest.ChestType == RewardTypeUtils.GetChestType(type))
            .SelectMany(static item => item.Buyers).Select(static buyer => buyer.CurrencyCost)
            .FirstOrDefault(static price => price is { Currency: Currency.Diamond })?.Cost ?? 0;
}
