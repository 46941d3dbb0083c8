using Engine;
using Quenlatch.Core;
using Varrow;
using static Varrow.Inventory;

// What the player has bought flies to where it is counted, one kind after another.
public sealed partial class UIController
{
    private const float Interval = 0.5f;

    private static readonly (BonusType Bonus, ChestType Chest)[] Chests =
    [
        (BonusType.FreeChest, ChestType.Free), (BonusType.PremiumChest, ChestType.Golden), (BonusType.BizChest, ChestType.Biz),
        (BonusType.WorkshopChest, ChestType.Workshop), (BonusType.BlueprintChest, ChestType.Blueprint),
        (BonusType.VillageChest, ChestType.Village),
    ];

    /// <summary>For how much of it one icon stands, and how many fly at most.</summary>
    private static readonly (BonusType Bonus, int Per, int Most, Func<CommonUI, int, Vector3, object?> Fly)[] Flights =
    [
        (BonusType.Gem, 10, 20, static (ui, count, from) => ui.SpawnFlyingGem(count, from)),
        (BonusType.BizPoint, 10, 20, static (ui, count, from) => ui.SpawnFlyingBizPoint(count, from)),
        (BonusType.Ticket, 3, 10, static (ui, count, from) => ui.SpawnFlyingTicket(count, from)),
        (BonusType.Nail, 1, 10, static (ui, count, from) => ui.SpawnFlyingNails(count, from)),
        (BonusType.Paint, 1, 10, static (ui, count, from) => ui.SpawnFlyingPaint(count, from)),
        (BonusType.TimeTravel, 0, 30, static (ui, count, from) => ui.SpawnFlyingCash(count, from)),
        (BonusType.Blueprint, 1, int.MaxValue, static (ui, count, from) => ui.SpawnFlyingBlueprint(count, from)),
        (BonusType.Supervisor, 1, int.MaxValue, static (ui, count, from) => ui.SpawnFlyingGenericCard(count, from)),
        (BonusType.EasterEgg, 10, 20, static (ui, count, from) => ui.SpawnFlyingEgg(count, from)),
        (BonusType.HalloweenCandy, 10, 20, static (ui, count, from) => ui.SpawnFlyingHalloweenCandy(count, from)),
        (BonusType.HalloweenPumpkin, 10, 20, static (ui, count, from) => ui.SpawnFlyingHalloweenPumpkin(count, from)),
        (BonusType.XmasSnowflake, 10, 20, static (ui, count, from) => ui.SpawnFlyingXmasSnowflake(count, from)),
        (BonusType.DiceRoll_WW, 1, 20, static (ui, count, from) => ui.SpawnFlyingDice(count, from)),
        (BonusType.DiceRoll_WM, 1, 20, static (ui, count, from) => ui.SpawnFlyingDice(count, from)),
        (BonusType.DiceRoll_BE, 1, 20, static (ui, count, from) => ui.SpawnFlyingDice(count, from)),
        (BonusType.DiceRoll_WT, 1, 20, static (ui, count, from) => ui.SpawnFlyingDice(count, from)),
    ];

    public void OnPurchased(Product product)
    {
        if (CommonUI.Current is not { } ui) return;
        Vector3 from = Transform.Position;
        List<ChestType> chests = [.. Chests.SelectMany(kind => Enumerable.Repeat(kind.Chest, AmountOf(product, kind.Bonus)))];
        float delay = chests.Count > 0 ? ui.SpawnFlyingChests(chests, from) : 0;
        foreach (var flight in Flights)
        {
            int amount = AmountOf(product, flight.Bonus);
            if (amount <= 0) continue;
            int count = Math.Min(flight.Per > 0 ? amount / flight.Per : flight.Most, flight.Most);
            this.DelayAction(delay, () => flight.Fly(ui, count, from));
            delay += Interval;
        }
    }

    private void OnPurchased(string productId)
    {
        if (Inventory.Instance?.Find(productId) is { } product) OnPurchased(product);
    }

    private static int AmountOf(Product product, BonusType type) => product.BonusesByType(type).Sum(static bonus => bonus.AmountInt);
}
