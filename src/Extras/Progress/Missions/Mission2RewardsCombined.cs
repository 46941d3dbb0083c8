using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>Pays what publishers can change from afar, then what is written here. Which list holds is decided when the game begins.</summary>
public sealed class Mission2RewardsCombined : Mission2Rewards, IAssetContentWithLifecycleDependency
{
    public List<RemoteConfigRewardKeyAndAmount> rewards = [];
    public List<RewardCSO> rewardCSOs = [];

    /// <summary>The first whose condition is met holds in place of both lists.</summary>
    public List<OverridingRewardInitialConfig> overridingInitialConfigs = [];

    [Reset] private IReadOnlyList<IComposedReward>? _rewards;

    // Others may claim before it has begun.
    public override IReadOnlyList<IComposedReward> Rewards => _rewards ??= Combine();

    bool IAssetContentWithLifecycleDependency.CanBeginBefore => true;

    /// <summary>Until it has begun, a condition is not met.</summary>
    IEnumerable<IAssetContent> IAssetContentWithLifecycleDependency.GetDependencies() =>
        overridingInitialConfigs.Select(static config => config.conditionCSO);

    protected override void DoResume()
    {
        base.DoResume();
        _rewards = Combine();
    }

    private IReadOnlyList<IComposedReward> Combine()
    {
        OverridingRewardInitialConfig? met = overridingInitialConfigs.Find(static config => config.conditionCSO.Meets);
        return [.. RemoteConfigRewardKeyAndAmount.CreateAll(met?.modifiedRewards ?? rewards), .. met?.modifiedRewardCSOs ?? rewardCSOs];
    }

    public sealed class OverridingRewardInitialConfig
    {
        [Needed] public AConditionCSO conditionCSO = null!;
        public List<RemoteConfigRewardKeyAndAmount> modifiedRewards = [];
        public List<RewardCSO> modifiedRewardCSOs = [];
    }
}
