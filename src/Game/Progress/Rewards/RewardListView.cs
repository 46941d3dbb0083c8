using Engine;
using OstrelExtra.Pooling;
using Varrow;

/// <summary>Shows a list of rewards, each in a view of its own.</summary>
public abstract class RewardListView<T> : SceneComponent
{
    public bool clearOnDisable = true;

    /// <summary>The template that shows one reward.</summary>
    [Needed] public LifeCycleView<T> viewPrefab = null!;

    [Needed] public Transform viewsRoot = null!;

    private readonly List<LifeCycleView<T>> _views = [];

    /// <summary>In the order of the rewards.</summary>
    public IReadOnlyList<LifeCycleView<T>> Views => _views;

    /// <summary>Shows these rewards in place of those before.</summary>
    public void SetRewards(IEnumerable<T> rewards)
    {
        ClearViews();
        foreach (T reward in rewards)
        {
            if (Pooling.Spawn(viewPrefab, viewsRoot) is not { } view) return;
            view.Transform.LocalScale = Vector3.One;
            view.Setup(reward);
            _views.Add(view);
        }
    }

    public void ClearViews()
    {
        foreach (LifeCycleView<T> view in _views)
        {
            if (!view.Exists()) continue;
            view.TearDown();
            Pooling.DespawnOrDestroy(view);
        }
        _views.Clear();
    }

    protected override void OnDisabled()
    {
        if (clearOnDisable) ClearViews();
    }
}

public sealed class RewardValueListView_001 : RewardListView<RewardValue>
{
    /// <summary>Makes a copy that is good for showing the reward, not for giving it.</summary>
    public static RewardValue ToRewardValue(IComposedReward reward) => new(reward.PreviewReward);
}

public sealed class ChestRewardListView : RewardListView<ChestReward>
{
    public void SetRewards(IEnumerable<GivingRewardData> rewards) => SetRewards(rewards.Select(static reward => new ChestReward(new(reward))));
}
