using Engine;
using KZRA.Core;
using Varrow;
using Varrow.Idle;

/// <summary>Cards of a manager whom chance picks among those of a kind.</summary>
public sealed class RandomSupervisorCardRewardCollector : RewardCollector
{
    public SupervisorType supervisorType;

    protected override RewardCollectorResult DoCollect() => Give(new(CollectRewardType, CollectAmount,
        World.SupervisorManager.GetSupervisors(supervisorType).Where(RewardCommons.IsAvailable).ToList().GetRandom()));
}

/// <summary>Names a collector of rewards of the world where the player is.</summary>
public sealed class RewardCollectorSelector : PropertySelector<CollectorsManager, RewardCollector>
{
    /// <summary>Once found it stays the same.</summary>
    public RewardCollector? Value => field ??= World.Shown?.CollectorsManager is { } manager
        ? Property?.GetValue(manager) as RewardCollector
        : null;
}

/// <summary>Hands a collector of rewards to a view, for as long as both are there.</summary>
public sealed class RewardCollectorInjector : SceneComponent
{
    public RewardCollectorSelector selector = new();
    [Needed] public RewardCollectorView collectorView = null!;

    protected override void OnEnabled()
    {
        if (selector.Value is { } collector) collectorView.Setup(collector);
    }

    protected override void OnDisabled() => collectorView.TearDown();
}
