using Engine;

namespace GameEvent_2024;

/// <summary>The prizes of an event along the rails, and how far the player is.</summary>
public sealed class WorldGameEventView2_Milestones : WorldGameEventView2
{
    [Needed] public EventTrail trail = null!;

    public IReadOnlyList<MilestoneDisplayData> Milestones { get; private set; } = [];

    /// <summary>What prizes bring besides, each kind once.</summary>
    public IEnumerable<EventPreviewReward> Extras => Milestones.SelectMany(static milestone => milestone.ExtraRewards)
        .Select(static extra => new EventPreviewReward(extra.PreviewReward)).DistinctBy(static extra => (extra.Type, extra.PreviewReward.Target));

    public bool HasExtras => Extras.Any();

    public double CashAcquired => Data?.CashAcquired ?? 0;

    protected override void Follow(WorldGameEvent data)
    {
        base.Follow(data);
        Milestones = MilestoneDisplayData.LadderOf(data.MilestoneConfigs);
        Listen(data.OnProgressChanged, Update);
        Update();
    }

    protected override void OnLiveDataStateChanged()
    {
        base.OnLiveDataStateChanged();
        Update();
    }

    private void Update()
    {
        if (Data is not { } data) return;
        // The server may have told of them only now. Those of an event that is over stay.
        if (data.MilestoneCount > 0 && !data.MilestoneConfigs.Select(Name).SequenceEqual(Milestones.Select(static shown => Name(shown.MilestoneConfig))))
        {
            Milestones = MilestoneDisplayData.LadderOf(data.MilestoneConfigs);
            TriggerChangedAll();
        }
        else TriggerChanged_Dynamic();
        trail.RollTo(Math.Min(data.CurrMileIndex, Milestones.Count), Milestones.Count, data.CurrMileProgress, ShowReached);

        static (double, RewardType, double) Name(MilestoneConfig milestone) => (milestone.CashRequired, milestone.RewardType, milestone.RewardAmount);
    }

    /// <summary>What the cart has not come to yet looks as it did.</summary>
    private void ShowReached()
    {
        foreach (MilestoneDisplayData milestone in Milestones)
            milestone.SetState(milestone.Index < trail.ReachedCount, milestone.Index == Data?.CurrMileIndex && milestone.Index == trail.ReachedCount);
    }
}
