using Engine;

namespace GameEvent_2024;

/// <summary>The prizes of an event along the rails, and how far the player is.</summary>
public sealed class WorldGameEventView2_Milestones : WorldGameEventView2
{
    [Needed] public EventTrail trail = null!;

    /// <summary>A view for each prize, in order.</summary>
    public List<MilestoneDisplayDataView> places = [];

    public IReadOnlyList<MilestoneDisplayData> Milestones { get; private set; } = [];

    public double CashAcquired => Data?.CashAcquired ?? 0;

    protected override void Follow(WorldGameEvent data)
    {
        base.Follow(data);
        Milestones = MilestoneDisplayData.LadderOf(data.MilestoneConfigs);
        for (int i = 0; i < places.Count; i++) places[i].Setup(Milestones.ElementAtOrDefault(i));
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
        TriggerChanged_Dynamic();
        if (Data is { } data) trail.RollTo(data.CurrMileIndex, data.CurrMileProgress, ShowReached);
    }

    /// <summary>What the cart has not come to yet looks as it did.</summary>
    private void ShowReached()
    {
        foreach (MilestoneDisplayData milestone in Milestones)
            milestone.SetState(milestone.Index < trail.ReachedCount, milestone.Index == Data?.CurrMileIndex && milestone.Index == trail.ReachedCount);
    }
}
