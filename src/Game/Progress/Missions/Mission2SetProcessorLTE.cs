using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>
/// The missions of a live event come in packs. The next one comes when the player has taken the reward for the whole pack.
/// </summary>
public sealed class Mission2SetProcessorLTE : Mission2SetProcessor, IEventWorldElement
{
    /// <summary>How many missions make a pack.</summary>
    public int maxConcurrentMissionCount = 3;

    /// <summary>Pack after pack. Left out, the missions of the set.</summary>
    public List<Mission2> missionsOrder = [];

    public RewardBundleCSO? packReward;

    public CallbackList<Mission2SetProcessorLTE, Mission2Data> OnMissionClaimed { get; set; } = new();
    public CallbackList<Mission2SetProcessorLTE> OnPackClaimingChanged { get; set; } = new();

    /// <summary>How many missions of the order the player has been given.</summary>
    [field: Saved("TotalFilledCount")] public int TotalFilledCount { get; private set; }

    /// <summary>Since the player joined the event.</summary>
    [field: Saved("ClaimedPackCount")] public int ClaimedPackCount { get; private set; }

    /// <summary>The player has taken the reward of a pack, and nothing of the next one yet.</summary>
    [field: Saved("CurrentPackClaimed")] public bool CurrentPackClaimed { get; private set; }

    public RewardBundleCSO? PackReward => packReward;

    /// <summary>All of its missions are claimed, and its reward waits.</summary>
    public bool IsPackReady => !CurrentPackClaimed && Set.MissionDatas.All(static data => data.IsClaimed);

    public double ExecutionOrder => 0;

    public void ClaimPackRewardAndRenew()
    {
        if (!IsPackReady)
        {
            Logger.Error<Mission2SetProcessorLTE>("Bad attempt to claim pack reward");
            return;
        }
        using (new RewardContextual.RewardContextScope($"mission_{World.AnalyticsName.ToLowerInvariant()}_lte")) packReward?.GiveRewards(World);
        ClaimedPackCount++;
        SetPackClaimed(true);
        Set.ClearMissions();
    }

    void IEventWorldElement.OnBeforeJoinEvent_Phase1()
    {
        ClaimedPackCount = 0;
        SetPackClaimed(false);
        // Clearing brings the first pack.
        TotalFilledCount = 0;
        Set.ClearMissions();
    }

    void IEventWorldElement.OnBeforeJoinEvent_Phase2() => Process();

    protected override void Process()
    {
        if (Set.MissionDatas.Count > 0) return;
        int first = TotalFilledCount;
        Mission2Data[] pack = [.. (missionsOrder.Count > 0 ? missionsOrder : Set.missions).Skip(first).Take(maxConcurrentMissionCount)
            .Select(Set.CreateMissionData)];
        if (pack.Length == 0) return;
        for (int i = 0; i < pack.Length; i++) pack[i].Index = first + i;
        TotalFilledCount += pack.Length;
        Set.AddMissions(pack);
    }

    protected override void OnClaimed(Mission2Data data)
    {
        OnMissionClaimed.Invoke(this, data);
        if (CurrentPackClaimed) SetPackClaimed(false);
        // The mission stays in the pack, but there is nothing left to do.
        Set.InvokeMissionListChanged();
    }

    private void SetPackClaimed(bool isClaimed)
    {
        CurrentPackClaimed = isClaimed;
        OnPackClaimingChanged.Invoke(this);
    }
}

/// <summary>Reports how many packs of the live event are done, too.</summary>
public sealed class Mission2SetProcessorAnalyticsLTE : Mission2SetProcessorAnalytics
{
    public Mission2SetProcessorLTE Processor { get; private set; } = null!;

    protected override void DoBegin()
    {
        base.DoBegin();
        Processor = Set.Processors.OfType<Mission2SetProcessorLTE>().First();
    }

    protected override IReadOnlyDictionary<string, string> GetAnalyticsExtraData(Mission2Data data, string state) =>
        new Dictionary<string, string> { ["quest_block"] = $"{Processor.ClaimedPackCount}" };
}

/// <summary>Offers the reward of a pack as soon as all of its missions are claimed.</summary>
public sealed class Mission2SetProcessorLTEView : ComposedSOView<Mission2SetProcessorLTE>
{
    /// <summary>The number of missions after which the player knows how packs work.</summary>
    private const int ExplainedCount = 16;

    public bool ShouldShowClaimPack => Data is { IsPackReady: true };

    public bool ShouldShowHelpText => Data is { TotalFilledCount: < ExplainedCount, IsPackReady: false };

    public Sprite? PrizeIcon => Prize?.PreviewReward.Icon;

    public double PrizeAmount => Prize?.GetAmount() ?? 0;

    private IComposedReward? Prize => Data?.PackReward?.FirstReward;

    public void OnClaimPackPressed() => Data?.ClaimPackRewardAndRenew();

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data?.OnMissionClaimed, TriggerChangedAll);
        Listen(Data?.OnPackClaimingChanged, TriggerChangedAll);
        Listen(Data?.Set.OnMissionListChanged, TriggerChangedAll);
    }
}
