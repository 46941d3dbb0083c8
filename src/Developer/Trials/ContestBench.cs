using Brackwen.OrderFeature;
using Engine;
using OrderFever;
using Varrow;
using Varrow.Server;

/// <summary>Holds Star week without a server, and lets the player buy and deliver.</summary>
public sealed class ContestBench : ADataProvider
{
    [Needed] public OrderFeverManagerCSO contest = null!;
    [Needed] public OrderFeverOrderInterceptor orders = null!;

    /// <summary>What an easy, a medium and a hard order bring now.</summary>
    public string Stars => string.Join(" / ", Enum.GetValues<OrderDifficulty>().Select(difficulty => Offer(difficulty).GetOrderCoinAmount()));

    /// <summary>The next week.</summary>
    /// <param name="seconds">How long it lasts.</param>
    public void Begin(double seconds)
    {
        // The player gets what was paid for only when the game saves.
        GameplayStatics.GameSceneActivated = true;
        contest.Universe.StartHandlingPurchases();
        if (contest.CurrentInstance is { } last) contest.OnCompletelyEnded(last, isCounted: true);
        double now = Math.Floor(GameplayStatics.CurrentTime);
        contest.Hold(new GEventOrderFever(JsonTree.ReadObject(FormattableString.Invariant(
            $$"""{"event_id":"{{now}}","start_time":{{now}},"end_time":{{now + seconds}},"leaderboard_groups":[{"rank_from":1,"rank_to":-1,"rewards":{} }]}"""))!));
    }

    /// <summary>A hard order.</summary>
    public void Deliver()
    {
        foreach (RewardValue stars in Offer(OrderDifficulty.Hard).CustomRewardsHandler.GetCustomRewards()) stars.GiveReward(contest.World, out _);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.Listen(contest, TriggerChangedAll);
        this.Listen(orders.orderCoinAmountConfigOverrider?.shouldOverride, TriggerChangedAll);
    }

    private Order Offer(OrderDifficulty difficulty)
    {
        Order offered = new() { Manager = contest.World.OrderManager, difficulty = difficulty };
        ((IOrdersInterceptor)orders).InterceptRenewOrders([offered]);
        return offered;
    }
}
