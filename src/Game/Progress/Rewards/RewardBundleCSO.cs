using Brackwen;
using Engine;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Rewards that are given together. They stand below it, and beside them whether the player has had them.</summary>
public sealed class RewardBundleCSO : ComposedSO
{
    /// <summary>Seconds between what arrives and the next.</summary>
    private const float Interval = 0.6f;

    public enum SpawnRewardModes
    {
        /// <summary>Whoever shows the bundle lets the rewards arrive.</summary>
        View = 0,
        /// <summary>They arrive from the middle of the screen, and chests open behind them.</summary>
        Global = 10,
    }

    public SpawnRewardModes spawnRewardMode;

    /// <summary>Who gets them; if left out, the world that the bundle belongs to.</summary>
    public WorldSelector? worldSelector;

    private readonly List<object> _fxDisplayObjects = [];
    private List<IComposedReward>? _overrideRewards;

    /// <summary>After each, with what became of it.</summary>
    public event Action<RewardBundleCSO, IComposedReward, GivenRewardData>? OnARewardGiven;

    public event Action<RewardBundleCSO>? OnRewardsGiven;

    public SpawnRewardModes SpawnRewardMode => spawnRewardMode;

    public IReadOnlyList<IComposedReward> Rewards => _overrideRewards ?? [.. this.GetChildren<IComposedReward>()];

    public IComposedReward? FirstReward => Rewards.FirstOrDefault();

    public RewardedCSO? Rewarded => this.GetChild<RewardedCSO>();

    public RewardableCSO? Rewardable => this.GetChild<RewardableCSO>();

    public AvailableCSO? Available => this.GetChild<AvailableCSO>();

    protected override bool DoHasPersistentData => false;

    public bool IsValid() => Rewards.Count > 0;

    /// <summary>In place of its own; none or an empty list brings those back.</summary>
    public void SetOverrideRewards(IEnumerable<IComposedReward>? rewards) =>
        _overrideRewards = rewards?.ToList() is { Count: > 0 } others ? others : null;

    public World? GetSelectedWorld() => worldSelector?.GetWorld() ?? World;

    public void GiveRewardsToSelectedWorld() => GiveRewards(GetSelectedWorld());

    /// <summary>Those that count now.</summary>
    public void GiveRewards(World? world)
    {
        List<(IComposedReward Reward, GivenRewardData Given)> arriving = [];
        bool wasBatching = RewardCommons.IsBatching;
        RewardCommons.IsBatching |= spawnRewardMode == SpawnRewardModes.Global;
        try
        {
            foreach (IComposedReward reward in Rewards.Where(static reward => reward.IsActive))
            {
                reward.GiveReward(world, null, out GivenRewardData given);
                arriving.Add((reward, given));
                OnARewardGiven?.Invoke(this, reward, given);
            }
        }
        finally
        {
            RewardCommons.IsBatching = wasBatching;
        }
        Rewarded?.SetRewarded(true);
        OnRewardsGiven?.Invoke(this);
        if (spawnRewardMode == SpawnRewardModes.Global) Show(world, arriving);
    }

    /// <summary>The view that came last lets the rewards arrive.</summary>
    public void RegisterFXDisplayObject(object view) => _fxDisplayObjects.Add(view);

    public void UnregisterFXDisplayObject(object view) => _fxDisplayObjects.Remove(view);

    public bool CheckLastFXDisplayObject(object view) => _fxDisplayObjects.LastOrDefault() == view;

    private static void Show(World? world, List<(IComposedReward Reward, GivenRewardData Given)> arriving)
    {
        float delay = 0;
        foreach ((IComposedReward reward, GivenRewardData given) in arriving.Where(static arriving => !RewardTypeUtils.IsInstantOpenChest(arriving.Reward.Type)))
        {
            Executor.Instance?.Delay(delay, () =>
            {
                if (CommonUI.Current is { } ui) reward.SpawnUIFX(ui.Transform.Position, given, false);
            });
            delay += Interval;
        }
        string placement = RewardContextual.RewardContext;
        Executor.Instance?.Delay(delay, () =>
        {
            using RewardContextual.RewardContextScope scope = new(placement);
            RewardCommons.OnBatchingEnded(world);
        });
    }
}
