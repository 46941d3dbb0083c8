/*
 * Plays the server for a live event by building its answers as JSON and handing them to the event
 * or to the ladder of prizes. Begin opens a run under a new name, Earn and Collect work through
 * its prizes, and End and PayLate answer for that same run with no time left. Answer is shared
 * with other trial code, which can leave the prizes out or say that the player hasn't joined.
 */
using Engine;
using GameEvent_2024;
using Varrow.Server;

/// <summary>Lets a live event run without a server.</summary>
public sealed class EventBench : SceneComponent
{
    [Needed] public WorldGameEvent gameEvent = null!;
    [Needed] public MilestoneListView ladder = null!;
    [Needed] public EventRewardCollectAnimator animator = null!;

    internal const double Day = 86_400;

    private static readonly string[] Prizes = ["time_travel", "diamond", "free_chest", "biz_point", "diamond", "biz_chest", "free_chest", "premium_chest"];

    private int _runs;

    private string Run => $"bench {_runs}";

    /// <summary>The player has joined another run of it.</summary>
    public void Begin()
    {
        // Raised first, so that the answer bears a name not used before by this bench; later
        // answers repeat it until the next Begin.
        _runs++;
        gameEvent.SetServerData(new(Answer(gameEvent, Run, Day)));
        ladder.ResetForWorld(gameEvent.world);
    }

    /// <summary>Earns what is still missing for the next prize.</summary>
    public void Earn()
    {
        if (gameEvent.CurrMile is { } next) gameEvent.world!.AddGold(next.CashRequired - gameEvent.CashAcquired);
    }

    /// <summary>All prizes that wait.</summary>
    public void Collect()
    {
        // Only starts the animation; the ladder is told to collect by the listener set in
        // OnEnabled, as the animator reports each type done.
        GivenRewardData[] prizes = [.. ladder!.Data!.Where(static milestone => milestone is { IsReached: true, IsCollected: false })
            .Select(static milestone => new GivenRewardData(milestone.MilestoneConfig.PreviewReward))];
        animator.PlayAnim(new() { givenRewards_Old = prizes.ToDictionary(static prize => new RewardValue(prize.givingData)) }, null);
    }

    protected override void OnEnabled() => this.Listen(animator.OnOneAnimCompleted, (type, _) => ladder.Collect(type));

    public void End() => gameEvent.SetServerData(new(Answer(gameEvent, Run, 0)));

    /// <summary>The server answers long after the end.</summary>
    public void PayLate() => ladder.ResetForServerResponse(new(Answer(gameEvent, Run, 0)));

    /// <param name="run">The server's name for it.</param>
    /// <param name="left">Seconds until the end.</param>
    internal static ServerResponse Answer(WorldGameEvent gameEvent, string run, double left, bool isJoined = true, bool namesPrizes = true)
    {
        double now = GameplayStatics.CurrentTime;
        // The thresholds double from 1000 to 128000, so the 9000 acquired below covers the first
        // four: 1000, 2000, 4000 and 8000. Amounts other than for time_travel grow by one at every
        // second place, as 1 + 5 / 2 = 3 for the sixth, and the third and sixth prizes carry an
        // extra one.
        string milestones = !namesPrizes ? "" : string.Join(',', Prizes.Select(static (prize, i) =>
            $$"""{"cash_required":{{1000 << i}},"reward_type":"#rc#w1@{{prize}}","reward_amount":{{(prize == "time_travel" ? 3600 : 1 + i / 2)}},"extra_rewards":{{(i % 3 == 2 ? """{"w1@diamond":1}""" : "{}")}} }"""));
        // Invariant keeps the decimal point in the times under any culture, where a comma would
        // break the JSON. The space between the last two braces is needed, because }} in a $$
        // string ends an interpolation.
        return ServerResponse.Parse<ServerResponse>(FormattableString.Invariant(
            $$"""{"r":{"success":1,"id":"{{run}}","client_event_id":"{{gameEvent.ID}}","current_time":{{now}},"start_time":{{now - Day}},"end_time":{{now + left}},"joined":{{(isJoined ? 1 : 0)}},"cash_acquired":9000,"milestones":[{{milestones}}]} }"""));
    }
}
