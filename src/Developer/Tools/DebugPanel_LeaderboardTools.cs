/*
 * Works on the leaderboard of the main world event, found through its server event id. Fetching
 * takes two chained requests, while the popup uses only what the leaderboard system already knows.
 */
using Engine;
using Varrow;

/// <summary>Asks anew how the players of the present event stand.</summary>
public sealed class DebugPanel_LeaderboardTools : SceneComponent
{
    private static string? EventId => WorldGameEvent.Main?.ServerEventID;

    public void ClearAll() => LeaderboardSystem.Instance?.ClearAll();

    public void FetchCurrent()
    {
        if (LeaderboardSystem.Instance is not { } system || EventId is not { Length: > 0 } id) return;
        system.TryFetchEventLeaderboard(id, blocking: true, found =>
        {
            // The results are asked for by the leaderboard's own ID, which only the first answer
            // supplies.
            if (found != null) system.TryFetchLeaderboardResults(found.ID, blocking: true, null);
        });
    }

    public void ShowPopup()
    {
        if (LeaderboardSystem.Instance?.GetLeaderboardByServerEventID(EventId) is { } known)
            PopupController.Open<LeaderboardPopup>(new LeaderboardPopup.Data(known.ID));
    }
}
