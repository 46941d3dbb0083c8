using GenericEvent;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Server;

namespace OrderFever;

/// <summary>Star week: orders bring stars, and stars light the fir. The first one is the player's own.</summary>
public sealed class OrderFeverManagerCSO() : ContestManagerCSO("order_fever", RewardType.OrderCoin)
{
    /// <summary>Counts the stars of all weeks.</summary>
    public RewardCountCSO? orderCoin;

    public override OrderFeverEventInstance? CurrentInstance => (OrderFeverEventInstance?)base.CurrentInstance;

    public void ResetOrderFever()
    {
        orderCoin?.SetCount(0);
        ResetModule();
    }

    protected override void OnPointsCounted(double amount) => orderCoin?.ChangeCount(amount);

    protected override ContestInstance CreateInstance(string eventID) => new OrderFeverEventInstance(this, eventID);

    protected override GEventWithLeaderboard CreateEvent(IReadOnlyDictionary<string, object?> data) => new GEventOrderFever(data);

    protected override void GetCurrentEvent(Action<GEventResponseData> onCompleted)
    {
        if (CompletedEventCount == 0 && LastEndedEventID == "") Client.ProvideOrderFeverStartEvent(onCompleted);
        else Client.GetCurrentOrderFeverEvent(onCompleted);
    }

    protected override void GetEventByID(string eventID, Action<GEventResponseData> onCompleted) => Client.GetOrderFeverEventByID(eventID, onCompleted);

    protected override void ReportEnd() =>
        Analytics.OnGenericLteFinished(ContestName, new Dictionary<string, string> { ["LTE_count"] = $"{CompletedEventCount}" });
}

/// <summary>A contest that also has prizes for the player's own score, whatever others reach.</summary>
public sealed class GEventOrderFever(IReadOnlyDictionary<string, object?> data) : GEventWithLeaderboard(data)
{
    /// <summary>The prizes from the lowest on.</summary>
    public IReadOnlyList<MilestoneConfig> Milestones { get; } =
        [.. data.GetObjects("milestones").Select(MilestoneConfig.ReadFromContest).OrderBy(static milestone => milestone.CashRequired)];
}
