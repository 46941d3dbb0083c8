/*
 * Gathers the state of a contest into one text and logs it as a single entry. Times are written
 * both readable and as the raw number, and lines for milestones and the player's own rank come
 * only when the instance has them.
 */
using System.Text;
using Engine;
using OrderFever;

namespace GenericEvent;

internal static class ContestReport
{
    /// <summary>How a contest stands, for developers.</summary>
    public static void LogDetail(this ContestManagerCSO manager)
    {
        // IsActive is false only when a condition exists and isn't met; with available null it is
        // true.
        StringBuilder lines = new($"{manager.ContestName} IsActive: {manager.available is not { Meets: false }}, completed: {manager.CompletedEventCount}\n");
        // An instance without an Event is reported as NULL too, since all that follows reads from
        // held.
        if (manager.CurrentInstance is not { Event: { } held } current) lines.Append("Current Instance: NULL");
        else
        {
            lines.AppendLine($"Current Instance: {held.ID}");
            lines.AppendLine($"Start Time: {TimeUtils.FormatFullFromEpochUTC(held.StartTime)} ({held.StartTime})");
            lines.AppendLine($"End Time: {TimeUtils.FormatFullFromEpochUTC(held.EndTime)} ({held.EndTime})");
            lines.AppendLine($"HasEnded: {held.HasEnded}, CanJoin: {current.CanJoin}, Local Score: {current.Score}");
            if (current is OrderFeverEventInstance week) lines.AppendLine($"Milestones: {week.ReachedCount} of {week.Milestones.Count}");
            if (current.LeaderboardWorker.Leaderboard is { } ranking && ranking.ResultList.GetCurrentUserRecord() is { } own)
                lines.Append($"Leaderboard: {ranking.ID}, Score: {own.CashAcquired}, Rank: {own.Rank}");
        }
        Log.Info(lines.ToString());
    }
}
