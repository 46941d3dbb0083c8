using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Accepts what comes, claims what is completed and takes away what is claimed, each if it is told to.</summary>
public sealed class Mission2SetProcessorBasic : Mission2SetProcessor
{
    public bool acceptOnAdded, claimOnComplete, removeOnClaim;

    /// <summary>Missions that are claimed by themselves pay their rewards.</summary>
    public bool giveRewardOnAutoClaim;

    /// <summary>Gets the rewards. Left out, they know their world themselves.</summary>
    public WorldSelector? rewardWorldSelector;

    protected override void Process()
    {
        foreach (Mission2Data data in Set.MissionDatas.ToArray())
        {
            if (acceptOnAdded && !data.IsAccepted) data.Accept();
            OnCompleted(data);
            OnClaimed(data);
        }
    }

    protected override void OnCompleted(Mission2Data data)
    {
        if (!claimOnComplete || !data.IsClaimable) return;
        if (giveRewardOnAutoClaim) data.TryClaim(rewardWorldSelector?.GetWorld());
        else data.Claim();
    }

    protected override void OnClaimed(Mission2Data data)
    {
        if (removeOnClaim && data.IsClaimed) Set.RemoveMission(data);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnBeforePrestige, PayCoins);
    }

    /// <summary>Coins stay in the old factory, also those that the player has not taken yet: they would buy half of the new one.</summary>
    private void PayCoins()
    {
        foreach (Mission2Data reached in Set.MissionDatas.Where(static data => data.IsClaimable).ToArray())
            if (reached.Mission.Rewards.Rewards.Any(static reward => reward.Type == RewardType.Cash)) reached.TryClaim(rewardWorldSelector?.GetWorld());
    }
}

/// <summary>Tells others what becomes of the missions of a set.</summary>
public sealed class Mission2SetProcessorListener : Mission2SetProcessor
{
    public CallbackList<Mission2Set, Mission2Data> OnMissionCompleted { get; set; } = new();
    public CallbackList<Mission2Set, Mission2Data> OnMissionClaimed { get; set; } = new();

    protected override void OnCompleted(Mission2Data data) => OnMissionCompleted.Invoke(Set, data);

    protected override void OnClaimed(Mission2Data data) => OnMissionClaimed.Invoke(Set, data);
}

/// <summary>Fills its set with every mission, once in an interval. Whatever ends the interval calls <see cref="ResetMissionSet"/>.</summary>
public sealed class Mission2SetProcessor_Reset : Mission2SetProcessor
{
    public bool autoClaim;
    public bool fillOncePerInterval = true;

    [Saved("CurrentIntervalFilled")] private bool _currentIntervalFilled;

    public void ResetMissionSet()
    {
        if (autoClaim) Set.AutoClaim();
        _currentIntervalFilled = false;
        foreach (Mission2 mission in Set.Missions) mission.GetChild<Mission2ExtraRepetition>()?.SetCompletedCount(0);
        Set.ClearMissions();
        TryFill();
    }

    public void TryFill()
    {
        if (_currentIntervalFilled && fillOncePerInterval) return;
        _currentIntervalFilled = true;
        Set.Fill();
        if (autoClaim) Set.AutoClaim();
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryFill();
    }
}

/// <summary>Reports when missions begin and end.</summary>
public class Mission2SetProcessorAnalytics : Mission2SetProcessor
{
    public bool includeAnalytics = true;
    public string analyticsType = "";

    protected virtual IReadOnlyDictionary<string, string>? GetAnalyticsExtraData(Mission2Data data, string state) => null;

    protected override void OnAccepted(Mission2Data data) => SendAnalytics(data, "start");

    protected override void OnClaimed(Mission2Data data) => SendAnalytics(data, "finish");

    private void SendAnalytics(Mission2Data data, string state)
    {
        if (includeAnalytics)
            Analytics.OnMission2Status(data.Mission.AnalyticsID, data.Index, analyticsType, state, GetAnalyticsExtraData(data, state));
    }
}

/// <summary>Lit while a reward waits in its set.</summary>
[BeginsAfter(typeof(Mission2Set))]
public sealed class Mission2SetNoti : NotiCSO
{
    /// <summary>Hidden missions do not count.</summary>
    public bool accountForHiddenInfo;

    private readonly Listening _toRecords = new();
    private Mission2Set _mission2Set = null!;

    protected override bool FindNoti() =>
        _mission2Set.IsAvailable && _mission2Set.MissionDatas.Any(data => data.IsClaimable && !(accountForHiddenInfo && data.Mission.IsHidden));

    protected override void OnParentSet() => _mission2Set = RequireNearestParent<Mission2Set>();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(_mission2Set.OnMissionListChanged, OnListChanged);
        Listen(_mission2Set.OnAvailableChanged, CheckNoti);
        OnListChanged(_mission2Set);
        EndWith(_toRecords.End);
    }

    private void OnListChanged(Mission2Set set)
    {
        _toRecords.End();
        foreach (Mission2Data data in set.MissionDatas)
        {
            _toRecords.Begin(data.OnCompleted, CheckNoti);
            _toRecords.Begin(data.OnClaimed, CheckNoti);
            _toRecords.Begin(data.Mission.Hidden?.OnConditionChanged, CheckNoti);
        }
        CheckNoti();
    }
}
