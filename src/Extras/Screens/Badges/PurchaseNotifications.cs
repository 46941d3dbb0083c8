using Brackwen.MachineFeatureV2;
using Varrow.Idle;

/// <summary>How many machines the player can buy.</summary>
public sealed class UnlockMachineNotification : AUINotification
{
    public int NotiCount { get; private set; }

    public bool ShowNoti => NotiCount > 0;

    protected override void OnWorldSet() => Count();

    protected override void Follow(World world, Listening listening) => listening.Begin(world.AmountOf(Currency.Gold), OnMoneyChanged);

    private void OnMoneyChanged()
    {
        int before = NotiCount;
        Count();
        if (NotiCount != before) RebindAll();
    }

    private void Count() =>
        NotiCount = World?.ContentReferencing.MachineSystem.GetMainMachines_OfCurrentPrestige()
            .Count(machine => machine.CanBeBought(World.Gold)) ?? 0;
}

/// <summary>The badge of the next factory: the player can pay for it.</summary>
public sealed class PrestigeNotification : AUINotification
{
    public bool ShowNoti { get; private set; }

    protected override void OnWorldSet() => RefreshNoti();

    protected override void Follow(World world, Listening listening)
    {
        listening.Begin(world.AmountOf(Currency.Gold), OnMoneyChanged);
        listening.Begin(world.AmountOf(Currency.Reputation), OnMoneyChanged);
    }

    private void OnMoneyChanged()
    {
        bool before = ShowNoti;
        RefreshNoti();
        if (ShowNoti != before) RebindAll();
    }

    private void RefreshNoti() =>
        ShowNoti = World?.NextPrestigeInfo is { } next
            && World.Gold >= next.GetCost(Currency.Gold) && World.Reputation >= next.GetCost(Currency.Reputation);
}
