/*
 * Adds score to the running Star week and logs its state. Both methods look the manager up through
 * Manager at each call, so nothing has to be set up beforehand.
 */
using Engine;
using OrderFever;
using OstrelExtra.Composition;

/// <summary>Brings stars without orders, and tells how Star week stands.</summary>
public sealed class OrderFeverDebug : SceneComponent
{
    /// <summary>
    /// Null as soon as any link from the universe to the manager is missing; adding score then does
    /// nothing.
    /// </summary>
    private static OrderFeverManagerCSO? Manager => GameplayVariables.Instance.GetUniverse()?.MainWorld?.Compositions?.GetChild<OrderFeverManagerCSO>();

    public void OrderFeverAddOrderCoin(double amount) => Manager?.CurrentInstance?.TryAddScore(amount, new SimpleRewardSourceWithName("debug_tool"));

    public void OrderFeverLogDetail()
    {
        // An instance without an event is logged as NULL too.
        if (Manager?.CurrentInstance is not { Event: { } week } current) Logger.Log<OrderFeverDebug>("Current Instance: NULL");
        else Logger.Log<OrderFeverDebug>("Current Instance: {0}, from {1} to {2}. Score {3}, {4} of {5} milestones, rank {6}", week.ID, TimeUtils.FormatFullFromEpochUTC(week.StartTime),
            TimeUtils.FormatFullFromEpochUTC(week.EndTime), current.Score, current.ReachedCount, current.Milestones.Count, current.LeaderboardWorker.Leaderboard?.ResultList.GetCurrentUserRecord()?.Rank);
    }
}
