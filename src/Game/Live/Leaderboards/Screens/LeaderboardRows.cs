using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using KZRA.Core.Poolings;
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

    void IRecyclerView.ModifyHolder(RecyclerHolder holder) => Fit(holder.RectTransform);

    /// <summary>For rows that need more room than their template.</summary>
    protected virtual void Fit(UiRect slot) { }

    void IRecyclerView.ModifyDefaultHolder(RecyclerHolder holder) => holder.RectTransform.SetSize(1, UiRect!.SizeDelta.Y);
}

/// <summary>Places that win the same, and what that is.</summary>
public sealed class LeaderboardGroupViewMVC : View<LeaderboardGroupConfig>
{
    public string RankText => Data == null ? "" : LeaderboardGroupHeaderView.Describe(Data.RankFrom, Data.RankTo);

    public Sprite? HeaderIcon => Look?.headerIcon;

    public TwoTone HeaderColor => new(Look?.headerColor ?? Color.Clear);

    private LeaderboardGroupIndexVisualConfig? Look => Data == null ? null : LeaderboardSystem.Instance?.GetIndexedGroupVisualConfig(Data.Index);
}

/// <summary>Stands above the players of neighbouring groups that ask for the same score, with a line for each of these.</summary>
public sealed class LeaderboardGroupHeaderView : LeaderboardRow<LeaderboardGroupHeader>
{
    /// <summary>What a line needs, and the edges above and below all of them.</summary>
    public float lineHeight = 74, edges = 10;

    public int RankFrom => Data?.RankFrom ?? 0;

    public int RankTo => Data?.RankTo ?? 0;

    public bool RankToInfinite => RankTo < 0;

    public double CashRequire => Data?.CashRequire ?? 0;

    public bool HasRequire => CashRequire > 0;

    public string RankText => Describe(RankFrom, RankTo);

    /// <param name="to">Below 0 without an end.</param>
    internal static string Describe(int from, int to) => to < 0 ? string.Format(T._("Rank/From X on"), from)
        : from == to ? $"{from}"
        : string.Format(T._("Rank/X to Y"), from, to);

    protected override void Fit(UiRect slot) => slot.SetSize(1, edges + lineHeight * (Data?.Groups.Count ?? 1));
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
