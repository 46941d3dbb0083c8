using Engine;
using OstrelExtra.Pooling;
using Varrow;

/// <summary>Shows a list of rewards, each in a view of its own.</summary>
public abstract class RewardListView<T> : SceneComponent
{
    public bool clearOnDisable = true;

    /// <summary>Shows one.</summary>
    [Needed] public LifeCycleView<T>? viewPrefab;

    [Needed] public Transform? viewsRoot;

    private readonly List<LifeCycleView<T>> _views = [];

    /// <summary>In place of those before.</summary>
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
    /// <summary>Only to be shown.</summary>
    public static RewardValue ToRewardValue(IComposedReward reward)
    {
        GivingRewardData preview = reward.PreviewReward;
        RewardValue value = new(reward.Type, reward.GetAmount(), preview.Supervisor);
        value.SetTreeKind(preview.TreeKind);
        value.SetVillageStatue(preview.VillageStatue);
        return value;
    }
}

public sealed class GivingRewardListView : RewardListView<GivingRewardData>
{
    public void SetRewards(IEnumerable<GivenRewardData> rewards) => SetRewards(rewards.Select(static given => given.givingData));
}
