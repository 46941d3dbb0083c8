using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Pays the same again and again, whenever some time has passed since the last time, also while the game is closed.</summary>
public class RewardCollector : ComposedSO
{
    public ConfigBase config = new();

    /// <summary>Reckons amount and duration from those of the configuration.</summary>
    public CurrencyCollectorParameters? parameters;

    /// <summary>Says whether it is in use; without one, whoever owns it does.</summary>
    public BoolCSO? activeByCondition;

    /// <summary>What reports say the rewards are for.</summary>
    public string context = "";

    public CallbackList OnActiveChanged { get; set; } = new();
    public CallbackList OnLastCollectTimeChanged { get; set; } = new();
    public CallbackList<RewardCollector> OnCollected { get; set; } = new();

    public static double CurrentTime => GameplayStatics.CurrentTime;

    public ConfigBase Config => config;

    public CurrencyCollectorParameters? Parameters => parameters;

    /// <summary>The collector is shown and offered.</summary>
    [field: Saved("IsActive", Start = nameof(BeginsActive), Always = true)] public bool IsActive { get; private set; }

    /// <summary>When something was last collected, by the clock of <see cref="GameplayStatics"/>.</summary>
    [field: SavedMoment("LastCollectTime")] public double LastCollectTime { get; private set; }

    public RewardType CollectRewardType => config.RewardType;

    public Currency CollectCurrency => config.Currency;

    /// <summary>How much each collection brings, however long it has waited.</summary>
    public double CollectAmount => parameters?.FinalAmount.Value ?? config.BaseAmount;

    /// <summary>In seconds.</summary>
    public double CollectDuration => parameters?.FinalDuration.Value ?? config.BaseDuration;

    public bool IsCollectable => TimeToCollect <= 0;

    private bool BeginsActive => config.DefaultActive;

    /// <summary>In seconds.</summary>
    public double TimeToCollect => Math.Max(0, CollectDuration - (CurrentTime - LastCollectTime));

    public void SetActive(bool active)
    {
        if (active == IsActive) return;
        IsActive = active;
        OnActiveChanged.Invoke();
    }

    public void SetActive_True() => SetActive(true);

    public void SetActive_False() => SetActive(false);

    public void SetLastCollectTime(double time)
    {
        LastCollectTime = time;
        OnLastCollectTimeChanged.Invoke();
    }

    public void SetCollectIn(double seconds) => SetLastCollectTime(CurrentTime + seconds - CollectDuration);

    /// <summary>Pays now, even before its time: whoever calls has asked.</summary>
    public RewardCollectorResult Collect()
    {
        using RewardContextual.RewardContextScope scope = new(context);
        RewardCollectorResult result = DoCollect();
        SetLastCollectTime(CurrentTime);
        OnCollected.Invoke(this);
        return result;
    }

    protected virtual RewardCollectorResult DoCollect() => Give(new(CollectRewardType, CollectAmount));

    protected RewardCollectorResult Give(RewardValue reward)
    {
        reward.GiveReward(World, out GivenRewardData given);
        return new([given]);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters?.BaseAmount.Value = config.BaseAmount;
        parameters?.BaseDuration.Value = config.BaseDuration;
        parameters?.Activate(true);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(activeByCondition, OnConditionChanged);
        if (activeByCondition != null) OnConditionChanged();
    }

    protected override void DoStop()
    {
        base.DoStop();
        parameters?.Activate(false);
    }

    private void OnConditionChanged() => SetActive(activeByCondition!.Value);

    public sealed class ConfigBase
    {
        public bool defaultActive;

        /// <summary>Seconds from one time to the next.</summary>
        public double duration;

        /// <summary>How the reward is shown, if it is one.</summary>
        public Currency currency = Currency.None;

        public RewardType rewardType;

        public double baseAmount;

        public bool DefaultActive => defaultActive;

        public double BaseDuration => duration;

        public Currency Currency => currency;

        public RewardType RewardType => rewardType;

        public double BaseAmount => baseAmount;

        public Sheet? IconTmp => GameConfig.Instance.GetRewardInfo(rewardType)?.TmpSprite;
    }
}

/// <summary>What came of it once, in the order in which it was given.</summary>
public sealed record RewardCollectorResult(IReadOnlyList<GivenRewardData> GivenRewards);

/// <summary>What the legendary managers of a world bring again and again.</summary>
public sealed class CollectorsManager : AssetContentSaveless
{
    public RewardCollector? legendManagerDiamond, legendManagerSaleCard, legendManagerWSCard, legendManagerItem, legendManagerRareTreeCard;

    private IReadOnlyList<RewardCollector>? _collectors;

    [PropertyIdentifier] public RewardCollector? LegendManagerDiamond => legendManagerDiamond;

    [PropertyIdentifier] public RewardCollector? LegendManagerSaleCard => legendManagerSaleCard;

    [PropertyIdentifier] public RewardCollector? LegendManagerWSCard => legendManagerWSCard;

    [PropertyIdentifier] public RewardCollector? LegendManagerItem => legendManagerItem;

    [PropertyIdentifier] public RewardCollector? LegendManagerRareTreeCard => legendManagerRareTreeCard;

    /// <summary>All collectors that the world has.</summary>
    public IReadOnlyList<RewardCollector> Collectors => _collectors ??=
        [.. new[] { legendManagerDiamond, legendManagerSaleCard, legendManagerWSCard, legendManagerItem, legendManagerRareTreeCard }.OfType<RewardCollector>()];
}
