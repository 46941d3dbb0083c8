using Engine;
using Quenlatch.Core;
using Varrow;
using static Varrow.Inventory;

// What the player has bought flies to where it is counted, one kind after another.
public sealed partial class UIController
{
    private const float Interval = 0.5f, IntervalAfterManagers = 0.75f;

    private static readonly (BonusType Bonus, ChestType Chest)[] Chests =
    [
        (BonusType.FreeChest, ChestType.Free), (BonusType.PremiumChest, ChestType.Golden), (BonusType.BizChest, ChestType.Biz),
        (BonusType.WorkshopChest, ChestType.Workshop), (BonusType.BlueprintChest, ChestType.Blueprint),
        (BonusType.VillageChest, ChestType.Village),
    ];

    /// <summary>For how much of it one icon stands.</summary>
    private static readonly (BonusType Bonus, int Per, RewardType Reward)[] Flights =
    [
        (BonusType.Gem, 10, RewardType.Diamond), (BonusType.BizPoint, 10, RewardType.BizPoint), (BonusType.Ticket, 3, RewardType.AdTicket),
        (BonusType.Nail, 1, RewardType.ResourceNail), (BonusType.Paint, 1, RewardType.ResourcePaint), (BonusType.TimeTravel, 60, RewardType.TimeTravel),
        (BonusType.Blueprint, 1, RewardType.Blueprint), (BonusType.Supervisor, 1, RewardType.Card), (BonusType.EasterEgg, 10, RewardType.EasterEgg_2023),
        (BonusType.HalloweenCandy, 10, RewardType.HalloweenCandy), (BonusType.HalloweenPumpkin, 10, RewardType.HalloweenPumpkin),
        (BonusType.XmasSnowflake, 10, RewardType.XmasSnowflake), (BonusType.DiceRoll_WW, 1, RewardType.DiceRoll_WW),
        (BonusType.DiceRoll_WM, 1, RewardType.DiceRoll_WM), (BonusType.DiceRoll_BE, 1, RewardType.DiceRoll_BE),
        (BonusType.DiceRoll_WT, 1, RewardType.DiceRoll_WT),
    ];

    public void OnPurchased(Product product)
    {
        if (CommonUI.Current is not { } ui) return;
        Vector3 from = Transform.Position;
        float delay = 0;
        List<(Supervisor, int)> managers = [.. product.SupervisorBonus.Where(static bonus => bonus is { data: Supervisor, AmountInt: > 0 })
            .Select(static bonus => ((Supervisor)bonus.data!, bonus.AmountInt))];
        if (managers.Count > 0) delay += ui.SpawnFlyingSupervisors(managers, from) + IntervalAfterManagers;
        List<ChestType> chests = [.. Chests.SelectMany(kind => Enumerable.Repeat(kind.Chest, AmountOf(product, kind.Bonus)))];
        if (chests.Count > 0) delay += ui.SpawnFlyingChests(chests, from, startDelay: delay);
        foreach (var flight in Flights)
        {
            int amount = AmountOf(product, flight.Bonus);
            if (amount <= 0) continue;
            this.DelayAction(delay, () => RewardCommons.SpawnUIFX(from, null, flight.Reward, Math.Ceiling((double)amount / flight.Per), withAmountText: false));
            delay += Interval;
        }
    }

    private void OnPurchased(string productId)
    {
        if (Inventory.Instance.Find(productId) is { } product) OnPurchased(product);
    }

    /// <summary>Managers with a name fly as themselves.</summary>
    private static int AmountOf(Product product, BonusType type) =>
        type == BonusType.Supervisor ? product.GenericCardBonusCount : product.BonusesByType(type).Sum(static bonus => bonus.AmountInt);
}
