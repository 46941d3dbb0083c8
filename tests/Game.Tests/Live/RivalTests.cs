using System.Globalization;
using Engine;
using Game.Tests.Factory;
using Services;
using Varrow.Server;

namespace Game.Tests.Live;

/// <summary>How players of all sorts fare against those that the local server invents.</summary>
public sealed class RivalTests : IDisposable
{
    private readonly string _servers = TestFolder.New();
    private readonly WholeGame _game;

    public RivalTests() => _game = new(servers: _servers, start: false);

    public void Dispose() => _game.Dispose();

    /// <summary>Ten minutes a day, half an hour, an hour, two: what they earn in a weekend, as a part of the last prize.</summary>
    [Fact]
    public void Effort_pays_by_the_place()
    {
        (double Score, int Place)[] sorts = [(0.001, 25), (0.08, 16), (1.5, 7), (30, 2)];
        foreach ((double score, int place) in sorts)
        {
            int[] places = [.. Enumerable.Range(0, 9).Select(_ => Play(score))];
            Assert.InRange(places.Order().ElementAt(4), place - 2, place + 2);
        }

        int Play(double score)
        {
            EventResponseData open = JoinNext();
            double last = Convert.ToDouble(((Dictionary<string, object?>)open.MilestoneList[^1]!)["cash_required"], CultureInfo.InvariantCulture);
            Assert.True(_game.Ask<ResponseData>(done => Client.UpdateEventScore(open.Id, score * last, "", done)).IsSuccess);
            WallClock.UtcNow = DateTime.UnixEpoch.AddSeconds(open.EndTime + 60);
            LeaderboardResponseData board = _game.Ask<LeaderboardResponseData>(done => Client.GetLeaderboardFromServerEventID(open.Id, done));
            int place = _game.Ask<LeaderboardUserRankResponseData>(done => Client.GetLeaderboardUserRank(Client.UserId!, board.ID, done)).Rank;
            EventRedeemRewardResponseData paid = _game.Ask<EventRedeemRewardResponseData>(done => Client.RedeemEventReward(open.Id, done));
            Dictionary<string, object?> group = (Dictionary<string, object?>)paid.LeaderboardRewards!["group"]!;
            Assert.InRange(place, group.GetWhole("rank_from"), group.GetWhole("rank_to"));
            return place;
        }
    }

    [Fact]
    public void Nobody_ever_falls_and_the_same_question_gets_the_same_answer()
    {
        EventResponseData open = JoinNext(late: 30);
        LeaderboardResponseData board = _game.Ask<LeaderboardResponseData>(done => Client.GetLeaderboardFromServerEventID(open.Id, done));
        Assert.Equal((50, 50, 6), (board.MaxPlayerCount, board.EventRecordIDs.Count, board.Groups.Count));
        // Whoever comes late meets others who have just come, too; but a first visit doesn't win.
        Dictionary<string, double> before = ScoresOf(board.ID);
        Assert.InRange(before.Values.Count(static score => score > 100), 15, 40);
        Assert.InRange(before.Values.Max(), 100_000, 3_000_000);
        int grown = 0;
        for (int hour = 0; hour < 42; hour += 3)
        {
            var now = ScoresOf(board.ID);
            Assert.Equal(now, ScoresOf(board.ID));
            Assert.All(before, rival => Assert.True(now[rival.Key] >= rival.Value));
            grown += before.Count(rival => now[rival.Key] > rival.Value);
            before = now;
            WallClock.UtcNow = WallClock.UtcNow.AddHours(3);
        }
        // They play now and then, and sleep.
        Assert.InRange(grown, 100, 400);
    }

    /// <summary>An ordinary player wins a hundred acorns in a weekend. Whoever comes late meets others who have just come, too.</summary>
    [Theory]
    [InlineData(28, 600, 15, 50)]
    [InlineData(3, 100, 5, 50)]
    public void A_contest_of_weeks_is_not_lost_before_the_player_comes(int days, double score, int best, int worst)
    {
        const double Day = 86_400, End = 2e9;
        Contest contest = new("acorn", "acorn 1", End - days * Day, End, 28 * Day, 700, score);
        Assert.InRange(1 + Rivals.Meet(contest, End).Count(rival => rival.Score >= score), best, worst);
    }

    /// <summary>Joins when the next event begins.</summary>
    /// <param name="late">Or so many hours after that.</param>
    private EventResponseData JoinNext(double late = 0)
    {
        EventResponseData open;
        while (!(open = _game.Ask<EventResponseData>(Client.GetCurrentEvent)).IsSuccess || open.CurrentTime < open.StartTime)
            WallClock.UtcNow = WallClock.UtcNow.AddHours(1);
        WallClock.UtcNow = WallClock.UtcNow.AddHours(late);
        Assert.True(_game.Ask<ResponseData>(done => Client.JoinEvent(open.Id, done)).IsSuccess);
        return open;
    }

    private Dictionary<string, double> ScoresOf(string leaderboard) =>
        _game.Ask<LeaderboardResultsResponseData>(done => Client.GetLeaderboardResults(leaderboard, done)).Results
            .Cast<Dictionary<string, object?>>().ToDictionary(static row => row.GetText("user_id"), static row => row.GetNumber("cash_acquired"));
}
