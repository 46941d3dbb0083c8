using Brackwen;
using Brackwen.SplitTestV2Feature;
using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>Apologises once to every player for a faulty release. Only the contents of the release after it should hold one.</summary>
public sealed class AssetCompensationSpecific_v011201Everyone : AssetContent
{
    private const string Source = "compensation_1.12.1";

    public List<RemoteConfigRewardKeyAndAmount> rewards = [];

    [Saved("compensated")] private bool _compensated;

    public void TryCompensate()
    {
        if (_compensated || PopupQueuer.Instance.HasQueuedAny(static entry =>
            entry.data is CompensationData { type: CompensationType.LagAndCrash_v011200_December2025 })) return;
        Logger.Log<AssetCompensationSpecific_v011201Everyone>("Queueing compensation");
        CompensationData.Queue(CompensationType.LagAndCrash_v011200_December2025, RemoteConfigRewardKeyAndAmount.CreateAll(rewards), Claim);
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryCompensate();
    }

    /// <summary>Gives the rewards, once. If one fails, the others are still given.</summary>
    private void Claim(CompensationData gift)
    {
        if (_compensated) return;
        _compensated = true;
        using RewardContextual.RewardContextScope context = new(Source);
        List<(IComposedReward, GivenRewardData)> paid = [];
        RewardCommons.GiveEach(gift.rewards, reward =>
        {
            reward.GiveReward(reward.World ?? Universe.MainWorld, new SimpleRewardSourceWithName(Source), out GivenRewardData given);
            paid.Add((reward, given));
        });
        RewardCommons.SpawnUIFXInTurn(paid, withAmountText: true);
        SaveLoadStatics.RequestSave(SaveRequestSource.Compensation);
    }
}

/// <summary>Remembers in which group of a test the player was, for a compensation that depends on it.</summary>
public sealed class AssetCompensationSpecific_v011200 : AssetContent
{
    private const int Unknown = -1;

    public SplitTestV2? splitTest;

    [field: Saved("firstSplitTestVariantIndex")] public int FirstSplitTestVariantIndex { get; private set; } = Unknown;

    [field: Saved("latestSplitTestVariantIndex")] public int LatestSplitTestVariantIndex { get; private set; } = Unknown;

    public void TryRefreshForPreCompensate()
    {
        if (splitTest is not { } test) return;
        LatestSplitTestVariantIndex = test.CurrentGroupIndex;
        if (FirstSplitTestVariantIndex < 0) FirstSplitTestVariantIndex = LatestSplitTestVariantIndex;
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryRefreshForPreCompensate();
    }
}

/// <summary>Compensates each player once for two faults of earlier releases. The rewards are given before the popup tells of them.</summary>
public sealed class UniversalCompensationCSO : ComposedSO
{
    private const string Source = "compensation";

    /// <summary>For players of later factories who could not join an event.</summary>
    public bool enableCompensation_Factory2_2023_EventJoinError;

    public List<RemoteConfigRewardKeyAndAmount> joinErrorRewards = Rewards(("w1@diamond", 200), ("w1@biz_chest", 2));

    /// <summary>For players of events whose orders changed.</summary>
    public bool enableCompensation_RevertLTEOrderLogic_September2024;

    public List<RemoteConfigRewardKeyAndAmount> orderLogicRewards = Rewards(
        ("w1@resource_nail", 50), ("w1@resource_paint", 50), ("w1@biz_chest", 1), ("w1@workshop_chest", 1), ("w1@item_chest_small", 1));

    [Saved("Factory2_2023_EventJoinError_Checked")] private bool _joinErrorChecked;
    [Saved("RevertLTEOrderLogic_September2024_Compensated")] private bool _orderLogicChecked;

    protected override void DoResume()
    {
        base.DoResume();
        if (enableCompensation_Factory2_2023_EventJoinError && !_joinErrorChecked)
        {
            _joinErrorChecked = true;
            if (Universe.MainWorld.PrestigeIndex > 0)
                Compensate(CompensationType.EventJoinError_January2023, joinErrorRewards);
        }
        if (enableCompensation_RevertLTEOrderLogic_September2024 && !_orderLogicChecked)
        {
            _orderLogicChecked = true;
            if (Universe.Worlds.Any(static world => world.GameEvent is { JoinCount: > 0 }))
                Compensate(CompensationType.RevertLTEOrderLogic_September2024, orderLogicRewards);
        }
    }

    private static List<RemoteConfigRewardKeyAndAmount> Rewards(params IEnumerable<(string Key, double Amount)> rewards) =>
        [.. rewards.Select(static reward => new RemoteConfigRewardKeyAndAmount { rcRewardId = reward.Key, rcRewardAmount = reward.Amount })];

    private void Compensate(CompensationType type, List<RemoteConfigRewardKeyAndAmount> rewards)
    {
        using RewardContextual.RewardContextScope scope = new(Source);
        List<(IComposedReward Reward, GivenRewardData Given)> paid = [];
        RewardCommons.GiveEach(RemoteConfigRewardKeyAndAmount.CreateAll(rewards), reward =>
        {
            reward.GiveReward(Universe.MainWorld, null, out GivenRewardData given);
            paid.Add((reward, given));
        });
        CompensationData.Queue(type, paid.Select(static one => one.Reward), _ => RewardCommons.SpawnUIFXInTurn(paid, withAmountText: true));
    }
}
