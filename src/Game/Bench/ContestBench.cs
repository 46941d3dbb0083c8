using Engine;
using OrderFever;
using Varrow.Server;

/// <summary>Holds Star week without a server, and lets the player buy.</summary>
public sealed class ContestBench : SceneComponent
{
    [Needed] public OrderFeverManagerCSO? contest;

    /// <summary>The next week.</summary>
    /// <param name="seconds">How long it lasts.</param>
    public void Begin(double seconds)
    {
        // Who pays gets the goods when they are saved.
        GameplayStatics.GameSceneActivated = true;
        contest!.Universe!.StartHandlingPurchases();
        if (contest.CurrentInstance is { } last) contest.OnCompletelyEnded(last);
        double now = Math.Floor(GameplayStatics.CurrentTime);
        contest.Hold(new GEventOrderFever(JsonTree.ReadObject(FormattableString.Invariant(
            $$"""{"event_id":"{{now}}","start_time":{{now}},"end_time":{{now + seconds}},"leaderboard_groups":[{"rank_from":1,"rank_to":-1,"rewards":{} }]}"""))!));
    }
}
