using Engine;
using KZRA.Core;
using KZRA.Core.Poolings;
using KZRA.Core.MVC;
using OstrelExtra.UI;
using Pellmark.Variant;

/// <summary>A row of a leaderboard. Its slot is as high as the template.</summary>
public abstract class LeaderboardRow<T> : View<T>, IRecyclerView where T : class
{
    event Action<IRecyclerView>? IRecyclerView.OnNeedHolderChange { add { } remove { } }

    void IRecyclerView.InjectData(object? data) => Setup(data as T);

    void IRecyclerView.UnjectData() => TearDown();

    void IRecyclerView.JumpInHolder(RecyclerHolder holder)
    {
        Transform.SetParent(holder.Transform);
        Transform.ResetToIdentity();
        UiRect!.SetFullParent();
        // Each ranking has a look of its own.
        foreach (VariantSetter setter in Object.GetAllInChildren<VariantSetter>(includeInactive: true)) setter.DoSet();
    }

    void IRecyclerView.ModifyHolder(RecyclerHolder holder) { }

    void IRecyclerView.ModifyDefaultHolder(RecyclerHolder holder) => holder.RectTransform.SetSize(1, UiRect!.SizeDelta.Y);
}

/// <summary>Places that win the same, and what that is.</summary>
public sealed class LeaderboardGroupHeaderView : LeaderboardRow<LeaderboardGroupHeader>
{
    public int RankFrom => Data?.RankFrom ?? 0;

    public int RankTo => Data?.RankTo ?? 0;

    public bool RankToInfinite => RankTo < 0;

    public double CashRequire => Data?.CashRequire ?? 0;

    public bool HasRequire => CashRequire > 0;

    public string RankText => RankToInfinite ? string.Format(T._("Rank/From X on"), RankFrom)
        : RankFrom == RankTo ? $"{RankFrom}"
        : string.Format(T._("Rank/X to Y"), RankFrom, RankTo);

    public LeaderboardGroupConfig? Group => Data?.Groups[0];

    public bool HasSecondReward => Group is { ComposedRewards.Count: > 1 };
}

/// <summary>A player and the score.</summary>
public sealed class LeaderboardResultRecordView : LeaderboardRow<LeaderboardResultRecord>
{
    public int Rank => Data?.Rank ?? -1;

    public string RankString => Rank > 0 ? $"{Rank}" : "-";

    public double CashAcquired => Data?.CashAcquired ?? -1;

    public Sprite? UserAvatar => UserAvatarCSO?.Icon;

    public UserAvatarCSO? UserAvatarCSO => Data?.Avatar;

    public string UserName => Data?.UserName ?? "_unknown_user_";

    /// <summary>What the player would win now.</summary>
    public LeaderboardGroupConfig? GroupConfig => Data?.System.FindLeaderboardByEventRecordID(Data.EventRecordID)?.Groups.ElementAtOrDefault(Data.GroupIndex);

    protected override void Follow(LeaderboardResultRecord data) => Listen(data.OnInfoChanged, TriggerChangedAll);
}

/// <summary>Makes the rows of a leaderboard.</summary>
public sealed class LeaderboardResultListRecyclerProvider : SceneComponent, IRecyclerProvider
{
    [Needed] public RecyclerHolder holder = null!;
    [Needed] public LeaderboardGroupHeaderView groupHeaderView = null!;
    [Needed] public LeaderboardResultRecordView recordView = null!;

    /// <summary>The template for the player's own row.</summary>
    [Needed] public LeaderboardResultRecordView ownRecordView = null!;

    public Recycler? Recycler { get; set; }

    public IRecyclerView ProvideViewTemplate(object? data) =>
        data is LeaderboardGroupHeader ? groupHeaderView : data is LeaderboardResultRecord { IsCurrentUser: true } ? ownRecordView : recordView;

    public IRecyclerView ProvideView(object? data)
    {
        IRecyclerView view = (IRecyclerView)ObjectPooling.Spawn((SceneComponent)ProvideViewTemplate(data))!;
        view.InjectData(data);
        return view;
    }

    public void WithholdView(IRecyclerView view)
    {
        view.UnjectData();
        ObjectPooling.DespawnOrDestroy((SceneComponent)view);
    }

    public RecyclerHolder ProvideHolder() => ObjectPooling.Spawn(holder)!;

    public void WithholdHolder(RecyclerHolder holder) => ObjectPooling.DespawnOrDestroy(holder);
}
