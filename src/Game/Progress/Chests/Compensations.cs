using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using Varrow;
using Brackwen;
using Brackwen.SplitTestV2Feature;

/// <summary>What players are compensated for. The numbers stand in save files.</summary>
public enum CompensationType
{
    None = 0,
    Xmas2021_Dazodi = 1,
    EventJoinError_January2023 = 2,
    RevertLTEOrderLogic_September2024 = 3,
    LagAndCrash_v011200_December2025 = 10,
}

/// <summary>An apology with a gift.</summary>
public sealed class CompensationData
{
    public List<IComposedReward> rewards = [];
    public string displayText = "";
    public CompensationType type;

    /// <summary>Gives the rewards.</summary>
    public Action<CompensationData>? onClaimPressed;
}

public sealed class CompensationDataView : View<CompensationData>
{
    public RewardValueListView_001? rewards;

    public string? DisplayText => Data?.displayText;

    protected override void Follow(CompensationData data)
    {
        rewards.OrNull()?.SetRewards(data.rewards.Select(RewardValueListView_001.ToRewardValue));
        EndWith(() => rewards.OrNull()?.ClearViews());
    }
}

public sealed class CompensationPopup : MVCViewPopup<CompensationData>
{
    public void OnClaimPressed()
    {
        ViewData?.onClaimPressed?.Invoke(ViewData);
        OnCloseButtonClicked();
    }
}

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
        PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(CompensationPopup))
        {
            data = new CompensationData
            {
                type = CompensationType.LagAndCrash_v011200_December2025,
                displayText = T._("Compensation/We apologize"),
                rewards = [.. RemoteConfigRewardKeyAndAmount.CreateAll(rewards)],
                onClaimPressed = Claim,
            },
        });
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryCompensate();
    }

    /// <summary>Gives the rewards, once. One that fails takes no other with it.</summary>
    private void Claim(CompensationData gift)
    {
        if (_compensated) return;
        _compensated = true;
        using RewardContextual.RewardContextScope context = new(Source);
        List<(IComposedReward, GivenRewardData)> paid = [];
        RewardCommons.GiveEach(gift.rewards, reward =>
        {
            reward.GiveReward(reward.World ?? Universe?.MainWorld, new SimpleRewardSourceWithName(Source), out GivenRewardData given);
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
        if (splitTest.OrNull() is not { } test) return;
        LatestSplitTestVariantIndex = test.CurrentGroupIndex;
        if (FirstSplitTestVariantIndex < 0) FirstSplitTestVariantIndex = LatestSplitTestVariantIndex;
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryRefreshForPreCompensate();
    }
}
