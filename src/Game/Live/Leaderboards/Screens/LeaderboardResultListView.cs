using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.UI;

/// <summary>
/// The players of a leaderboard. The first three stand above the list; it opens at the player's own row, which stays in sight however far it is
/// scrolled.
/// </summary>
public sealed class LeaderboardResultListView : View<LeaderboardResultList>, IRecyclerData
{
    private const int Winners = 3;

    /// <summary>The player's row comes from no farther away.</summary>
    private const int MostPlacesInSight = 4;

    private const float RiseSeconds = 0.5f;

    [Needed] public Recycler recycler = null!;
    [Needed] public UiScroll scroll = null!;

    /// <summary>Stand for the player's own row while that is beyond the upper or lower edge.</summary>
    [Needed] public LeaderboardResultRecordView ownAbove = null!, ownBelow = null!;

    private readonly List<object> _rows = [];

    /// <summary>The list has not found the player's own row yet.</summary>
    private bool _isOpening;

    event Action<IRecyclerData>? IRecyclerData.OnViewDatasChanged { add { } remove { } }

    public LeaderboardResultRecord? First => Data?.ByRank.ElementAtOrDefault(0);

    public LeaderboardResultRecord? Second => Data?.ByRank.ElementAtOrDefault(1);

    public LeaderboardResultRecord? Third => Data?.ByRank.ElementAtOrDefault(2);

    /// <inheritdoc cref="LeaderboardResultList.ToNextGroup"/>
    public double ToNextGroup => Data?.ToNextGroup ?? 0;

    /// <summary>Some places win more than the player's.</summary>
    public bool CanClimb => ToNextGroup > 0;

    public bool IsAtTop => Own != null && !CanClimb;

    private LeaderboardResultRecord? Own => Data?.GetCurrentUserRecord();

    /// <summary>None while something hides the list: then it has no rows.</summary>
    private int OwnRow => Own is { } own && _rows.IndexOf(own) is var row && row < recycler.evaluator.Holders.Count ? row : -1;

    public int GetViewDataCount() => _rows.Count;

    public object GetViewData(int index) => _rows[index];

    protected override void Follow(LeaderboardResultList data)
    {
        object[] rows = [.. data.FinalDatas.Except(data.ByRank.Take(Winners))];
        // What the podium shows needs no header.
        _rows.AddRange(rows.Where((row, i) =>
            row is not LeaderboardGroupHeader { RankTo: >= 0 and <= Winners } || rows.ElementAtOrDefault(i + 1) is LeaderboardResultRecord));
        recycler.InjectData(this);
        EndWith(_rows.Clear);
        EndWith(recycler.UnjectData);
        ownAbove.Setup(Own);
        ownBelow.Setup(Own);
        _isOpening = true;
    }

    protected override void OnLateUpdate()
    {
        (bool isAbove, bool isBelow) = (false, false);
        if (OwnRow is >= 0 and int own)
        {
            if (_isOpening) OpenAt(own);
            UiRect slot = SlotOf(own), view = scroll.Viewport;
            (Rect shown, Vector3 middle) = (view.Rect, view.FromWorld.Point(slot.PointToWorld(slot.Rect.Center)));
            (isAbove, isBelow) = (middle.Y > shown.Max.Y - slot.Size.Y / 2, middle.Y < shown.Min.Y + slot.Size.Y / 2);
        }
        (ownAbove.Object.Active, ownBelow.Object.Active) = (isAbove, isBelow);
    }

    private void OpenAt(int row)
    {
        _isOpening = false;
        scroll.Position = UIUtils.CalculateScrollNormalized(scroll, SlotOf(row), RectPivot.Center, RectPivot.Center);
        // The row is there as soon as the list has moved.
        this.Delay(0.05f, Rise);
    }

    /// <summary>Shows once more how the player has passed the others.</summary>
    private void Rise()
    {
        double places = Data?.Leaderboard.System.GetChild<LeaderboardRankChangeCacher>()?.Value ?? 0;
        if (places <= 0 || OwnRow < 0 || recycler.evaluator.Holders[OwnRow].View is not LeaderboardResultRecordView row) return;
        Vector3 goal = row.Transform.LocalPosition;
        row.Transform.LocalPosition = goal + new Vector3(0, -row.UiRect!.Size.Y * (float)Math.Min(places, MostPlacesInSight), 0);
        row.Transform.TweenLocalMove(goal, RiseSeconds).Ease(Ease.OutCubic).Link(row);
    }

    private UiRect SlotOf(int row) => recycler.evaluator.Holders[row].RectTransform;
}
