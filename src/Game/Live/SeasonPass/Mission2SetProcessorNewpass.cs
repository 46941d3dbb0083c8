using OstrelExtra.Composition;
using Varrow;

/// <summary>Shows all goals of its set once in each run of a season pass. Some of them come back when they are claimed.</summary>
public sealed class Mission2SetProcessorNewpass : Mission2SetProcessor, INewpassChild
{
    /// <summary>The pass to which the missions belong. If left out, it is the one that contains this set.</summary>
    public Newpass? specificPass;

    /// <summary>Fills the set only once in a run of the pass. Otherwise it is filled again at each start of the game.</summary>
    public bool fillOncePerInterval = true;

    /// <summary>Missions that are done are claimed by themselves.</summary>
    public bool autoClaim;

    public bool includeAnalytics = true;

    public Newpass Pass { get; private set; } = null!;

    [field: Saved("CurrentIntervalFilled", Always = true)] public bool CurrentIntervalFilled { get; private set; }

    /// <summary>How many missions were claimed in this run of the pass.</summary>
    [field: Saved("CurrentClaimedCount", Always = true)] public int CurrentClaimedCount { get; private set; }

    /// <summary>What is done still counts.</summary>
    void INewpassChild.OnPassEnd(Newpass pass) => Set.AutoClaim();

    void INewpassChild.OnPassRenewed(Newpass pass)
    {
        (CurrentClaimedCount, CurrentIntervalFilled) = (0, false);
        foreach (Mission2 mission in Set.Missions) mission.GetChild<Mission2ExtraRepetition>()?.SetCompletedCount(0);
        Set.ClearMissions();
        TryFill();
    }

    protected override void OnParentSet()
    {
        base.OnParentSet();
        Pass = specificPass ?? RequireNearestParent<Newpass>();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Pass.Active.OnActiveChanged, Process);
        foreach (Mission2 mission in Set.Missions) Listen(mission.Hidden?.OnConditionChanged, Process);
        if (Pass.Timing.IsRunning) TryFill();
    }

    protected override void Process()
    {
        if (autoClaim && Pass.IsActive) Set.AutoClaim();
    }

    protected override void OnCompleted(Mission2Data data)
    {
        if (autoClaim && Pass.IsActive) Set.AutoClaim(data);
    }

    protected override void OnClaimed(Mission2Data data)
    {
        if (includeAnalytics) Report(data);
        CurrentClaimedCount++;
        Set.Repeat(data);
    }

    private void TryFill()
    {
        if (CurrentIntervalFilled && fillOncePerInterval) return;
        CurrentIntervalFilled = true;
        Set.Fill();
    }

    private void Report(Mission2Data data)
    {
        if (Set.Manager.MissionSets.SelectMany(static set => set.Processors).OfType<Mission2SetProcessorNewpass>()
            .All(static set => set.CurrentClaimedCount == 0))
            Analytics.OnNewPassStart(Pass);
        double experience = (data.Mission.Rewards as Mission2RewardsDefault)?.FirstReward?.GetAmount() ?? 0;
        Analytics.OnNewPassMissionComplete(Pass, data.Mission.AnalyticsID, Set.SetID, experience);
    }
}
