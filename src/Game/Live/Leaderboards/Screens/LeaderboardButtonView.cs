using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

/// <summary>The player's place in an event, on the button that leads to the others.</summary>
public sealed class LeaderboardButtonView : View<WorldGameEvent>
{
    /// <summary>The makers try out whether it helps to wait with it until the second prize.</summary>
    public static bool SplitTestIsBase => SplitTestManager.Instance?.LeaderboardButton is not { ActiveVariantIndex: > 0 };

    public Leaderboard? Leaderboard => LeaderboardSystem.Instance?.GetLeaderboardByServerEventID(Data?.ServerEventID);

    public bool HasPlace => Own is { Rank: > 0 } && (SplitTestIsBase || Data!.CurrMileIndex > 1);

    public string Place => Own == null ? "" : LeaderboardNeighboursView.Ordinal(Own.Rank);

    private LeaderboardResultRecord? Own => Leaderboard?.ResultList.GetCurrentUserRecord();

    public void OnButtonPressed() => PopupController.Open<LeaderboardPopup>(new LeaderboardPopup.Data(Leaderboard!.ID));

    protected override void Follow(WorldGameEvent data)
    {
        if (LeaderboardSystem.Instance is not { } system) return;
        Listen(system.OnLeaderboardResulted, TriggerChangedAll);
        Listen(system.GetChild<LeaderboardRankChangeCacher>(), TriggerChangedAll);
        Listen(data.OnMilestoneChanged, TriggerChangedAll);
        if (Leaderboard == null && data.LiveData.HasJoined) system.TryFetchEventLeaderboard(data.ServerEventID, blocking: false, null);
    }
}
