using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using RemoteConfig;
using Varrow.Idle;

/// <summary>Rewards that are given together. They stand below it, and beside them whether the player has had them.</summary>
public sealed class RewardBundleCSO : ComposedSO
{
    public enum SpawnRewardModes
    {
        /// <summary>The view of the bundle shows how the rewards arrive.</summary>
        View = 0,
        /// <summary>Rewards arrive from the middle of the screen, and chests open afterwards.</summary>
        Global = 10,
    }

    public SpawnRewardModes spawnRewardMode;

    /// <summary>Behind those below it, rewards that the makers know by their keys.</summary>
    public List<RemoteConfigRewardKeyAndAmount> rewardsByConfig = [];

    /// <summary>The world that gets the rewards; if left out, the one that the bundle belongs to.</summary>
    public WorldSelector? worldSelector;

    private readonly List<object> _fxDisplayObjects = [];
    private IReadOnlyList<IComposedReward>? _selfComposedRewards, _overrideRewards, _conditionalRewards;

    /// <summary>Raised after each reward, with what became of it.</summary>
    public CallbackList<RewardBundleCSO, IComposedReward, GivenRewardData> OnARewardGiven { get; set; } = new();

    public CallbackList<RewardBundleCSO> OnRewardsGiven { get; set; } = new();

    public SpawnRewardModes SpawnRewardMode => spawnRewardMode;

    public IReadOnlyList<IComposedReward> Rewards => _conditionalRewards ?? _overrideRewards ?? (_selfComposedRewards ??=
        [.. this.GetChildren<IComposedReward>(), .. RemoteConfigRewardKeyAndAmount.CreateAll(rewardsByConfig)]);

    public IComposedReward? FirstReward => Rewards.FirstOrDefault();

    public RewardedCSO? Rewarded => this.GetChild<RewardedCSO>();

    public RewardableCSO? Rewardable => this.GetChild<RewardableCSO>();

    public AvailableCSO? Available => this.GetChild<AvailableCSO>();

    public bool IsValid() => Rewards.Count > 0;

    /// <summary>Puts other rewards in place of its own; none or an empty list brings those back.</summary>
    public void SetOverrideRewards(IEnumerable<IComposedReward>? rewards) => _overrideRewards = ListOrNull(rewards);

    /// <summary>Puts rewards in place of all others, even those of <see cref="SetOverrideRewards"/>; none or an empty list brings those back.</summary>
    public void SetConditionalRewards(IEnumerable<IComposedReward>? rewards) => _conditionalRewards = ListOrNull(rewards);

    public World? GetSelectedWorld() => worldSelector?.GetWorld() ?? WorldIfAny;

    public void GiveRewardsToSelectedWorld() => GiveRewards(GetSelectedWorld());

    /// <summary>Gives the rewards of the bundle that count at the moment.</summary>
    public void GiveRewards(World? world)
    {
        List<(IComposedReward Reward, GivenRewardData Given)> arriving = [];
        using (spawnRewardMode == SpawnRewardModes.Global ? new RewardCommons.BatchingScope() : null)
        {
            foreach (IComposedReward reward in Rewards.Where(static reward => reward.IsActive))
            {
                try
                {
                    reward.GiveReward(world, null, out GivenRewardData given);
                    arriving.Add((reward, given));
                    OnARewardGiven.Invoke(this, reward, given);
                }
                catch (Exception failure) when (arriving.Count > 0)
                {
                    // The player has something, and must not get it again: a purchase that fails comes back with every start.
                    Log.Error($"{reward.Type} of {this} was not given: {failure}", this);
                }
            }
        }
        Rewarded?.SetRewarded(true);
        OnRewardsGiven.Invoke(this);
        if (spawnRewardMode == SpawnRewardModes.Global) Show(world, arriving);
    }

    /// <summary>Adds a view from which the rewards can arrive. The one that came last does it.</summary>
    public void RegisterFXDisplayObject(object view) => _fxDisplayObjects.Add(view);

    public void UnregisterFXDisplayObject(object view) => _fxDisplayObjects.Remove(view);

    public bool CheckLastFXDisplayObject(object view) => _fxDisplayObjects.LastOrDefault() == view;

    /// <summary>What the makers put in can wait for more than the bundle itself.</summary>
    protected override void DoBegin()
    {
        base.DoBegin();
        string[] keys = [.. Rewards.OfType<RemoteConfigComposedReward>().Select(static reward => reward.RemoteRewardKey)];
        if (keys.Length == 0 || RemoteConfigRewardConditionProvider.Instance is not { } conditions) return;
        foreach (ConditionGroupEntry entry in conditions.GetConditionGroupEntries(keys))
        {
            Rewardable?.AddDynamicEntry(entry);
            Available?.AddDynamicEntry(entry);
        }
    }

    private static List<IComposedReward>? ListOrNull(IEnumerable<IComposedReward>? rewards) =>
        rewards?.ToList() is { Count: > 0 } others ? others : null;

    private static void Show(World? world, List<(IComposedReward Reward, GivenRewardData Given)> arriving)
    {
        float delay = RewardCommons.SpawnUIFXInTurn(
            arriving.Where(static arriving => !RewardTypeUtils.IsInstantOpenChest(arriving.Reward.Type)), withAmountText: false);
        string placement = RewardContextual.RewardContext;
        Executor.Instance.Delay(delay, () =>
        {
            using RewardContextual.RewardContextScope scope = new(placement);
            RewardCommons.OnBatchingEnded(world);
        });
    }
}
