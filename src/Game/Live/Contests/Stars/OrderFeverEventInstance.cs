using GameEvent_2024;
using GenericEvent;
using Varrow;
using Extras = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace OrderFever;

/// <summary>The player's part in one Star week.</summary>
public sealed class OrderFeverEventInstance(OrderFeverManagerCSO manager, string eventID) : ContestInstance(manager, eventID)
{
    [Saved("hasSentStartedAnalytics")] private bool _hasSentStartedAnalytics;

    /// <summary>The prizes from the lowest on; none before the server has told of them.</summary>
    public IReadOnlyList<MilestoneConfig> Milestones => (Event as GEventOrderFever)?.Milestones ?? [];

    /// <summary>How many milestones the player has reached.</summary>
    public int ReachedCount => Milestones.Count(milestone => milestone.CashRequired <= Score);

    /// <summary>How many of the reached milestones the player has seen light up.</summary>
    [field: Saved("litCount")] public int LitCount { get; set; }

    protected override IEnumerable<IComposedReward> OwnRewards => EventEnd.RewardsOf(Milestones.Take(ReachedCount));

    internal override bool TryAddScore(double amount, IRewardSource? source)
    {
        int before = ReachedCount;
        if (!base.TryAddScore(amount, source)) return false;
        Analytics.OnOrderCoinGet(amount, Score, (source as IRewardSourceWithName)?.SourceName ?? "");
        if (ReachedCount > before) Analytics.OnGenericLteProgress(Manager.ContestName, ReachedCount, Score);
        return true;
    }

    internal override void Update()
    {
        base.Update();
        if (_hasSentStartedAnalytics || Event is not { IsInTime: true }) return;
        _hasSentStartedAnalytics = true;
        Analytics.OnGenericLteStarted(Manager.ContestName, Manager.CompletedEventCount);
    }

    internal override Extras GetReportExtras(bool isStart = false)
    {
        Dictionary<string, string> extras = new() { ["lte_level"] = $"{ReachedCount}" };
        if (isStart) extras["lte_count"] = "1";
        return extras;
    }
}
