using Engine;
using Game.Tests.Factory;
using Services;
using Varrow;
using Varrow.Server;

namespace Game.Tests.Live;

/// <summary>What the player learns of the others in an event, and what the place among them brings.</summary>
public sealed class LeaderboardTests : IDisposable
{
    private static readonly DateTime Start = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc), Friday = new(2030, 5, 3, 6, 0, 0, DateTimeKind.Utc);

    private readonly string _servers = TestFolder.New();
    private readonly WholeGame _game;

    public LeaderboardTests()
    {
        _game = new(servers: _servers, after: (Friday - Start).TotalSeconds);
        _game.Until(static () => WorldGameEvent.Main != null);
    }

    private static WorldGameEvent Creek => WholeGame.West.GameEvent!;

    private static LeaderboardSystem Ranking => LeaderboardSystem.Instance!;

    private static LeaderboardResultRecord? Own => Ranking.GetLeaderboardByServerEventID(Creek.ServerEventID)?.ResultList.GetCurrentUserRecord();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_place_brings_its_prizes_and_the_best_one_is_remembered()
    {
        Join();
        WholeGame.West.AddGold(5.7e12);
        _game.Leave((Friday.AddHours(73) - WallClock.UtcNow).TotalSeconds);
        Leaderboard ranking = Fetch()!;
        Assert.True(_game.Ask<bool>(done => Ranking.TryFetchLeaderboardResults(ranking.ID, false, done)));
        LeaderboardTopRankCSO best = Assets.Load<LeaderboardTopRankCSO>("game/universe/players#best-place")!;
        Assert.Equal(LeaderboardTopRankCSO.DefaultTopRank, best.TopRank);
        EventRewardsResult paid = _game.Ask<EventRewardsResult>(done => Creek.TryRedeem((_, result) => done(result!), null));
        Assert.InRange(best.TopRank, 2, 10);
        string[] prizes = [.. ranking.CurrentUserGroupConfig!.ComposedRewards.Select(static reward => reward.GetFullName())];
        Assert.Equal(3, prizes.Length);
        Assert.Equal(prizes, paid.rewards_Composed.TakeLast(3).Select(static reward => reward.GetFullName()));
        Assert.True(ranking.SaveData.RewardClaimedTime > 0);
        Assert.DoesNotContain(WholeGame.Errors, static line => !line.Contains("Reseting"));
    }

    /// <summary>The screen that ends the event names the score, else nobody would know why the first place has won so little.</summary>
    [Theory]
    [InlineData(1.2e8, 5e10)]
    [InlineData(6e10, 0)]
    public void Whoever_joins_in_the_last_hour_can_be_first_but_needs_the_score_for_all_its_prizes(double score, double missed)
    {
        _game.Leave(TimeSpan.FromHours(71.2).TotalSeconds);
        Join();
        WholeGame.West.AddGold(score);
        _game.Leave(TimeSpan.FromHours(1).TotalSeconds);
        Leaderboard ranking = Fetch()!;
        Assert.True(_game.Ask<bool>(done => Ranking.TryFetchLeaderboardResults(ranking.ID, false, done)));
        Assert.Equal((1, missed, missed == 0), (Own!.Rank, ranking.MissedScore, ranking.CurrentUserGroupConfig == ranking.Groups[0]));
    }

    [Fact]
    public void A_question_without_an_answer_fails_and_can_be_asked_again()
    {
        Join();
        LeaderboardTemplateFetcher template = Ranking.TemplateFetcher;
        _game.Moods["game/leaderboard"] = Mood.Broken;
        Assert.Null(Fetch());
        Assert.False(_game.Ask<bool>(static done => Ranking.TryFetchLeaderboardResults("any", true, done)));
        Assert.Null(_game.Ask<LeaderboardGroupConfig?>(done => template.TryFetchGroupByServerEventId(Creek.ServerEventID, 1, done)));
        Assert.Null(_game.Ask<IReadOnlyList<LeaderboardGroupConfig>?>(done => template.TryFetchAllGroupsByServerEventId(Creek.ServerEventID, done)));
        Assert.False(BlockUIStatics.IsBlocking);

        _game.Moods.Clear();
        Assert.Equal(6, Fetch()!.Groups.Count);
        Assert.Equal((4, 10), Range(_game.Ask<LeaderboardGroupConfig?>(done => template.TryFetchGroupByServerEventId(Creek.ServerEventID, 7, done))!));
        Assert.Equal([(1, 1), (2, 3), (4, 10), (11, 20), (21, 35), (36, -1)],
            _game.Ask<IReadOnlyList<LeaderboardGroupConfig>?>(done => template.TryFetchAllGroupsByServerEventId(Creek.ServerEventID, done))!.Select(Range));
        // What is known needs nobody.
        _game.Moods["game/leaderboard"] = Mood.Broken;
        (int, int) last = default;
        template.TryFetchGroupByServerEventId(Creek.ServerEventID, 60, group => last = Range(group!));
        Assert.Equal((36, -1), last);
    }

    [Fact]
    public void The_ranking_opens_at_the_own_row_though_something_hid_it_when_the_answer_came()
    {
        Join();
        PopupController popups = PopupController.Instance!;
        popups.Show<LeaderboardPopup>();
        LeaderboardPopup ranking = (LeaderboardPopup)popups.Container.Current!;
        popups.Show<GameInfoPopup>();
        _game.Until(() => ranking.loader.AllLoadsSuccess);
        popups.Container.Pop();
        LeaderboardResultListView list = (LeaderboardResultListView)ranking.loader.resultList;
        _game.Until(() => popups.Container.Current == ranking && list.scroll.Position.Y < 0.1f);
        Assert.Empty(WholeGame.Errors);
    }

    [Fact]
    public void Players_with_the_same_place_all_show()
    {
        Join();
        PopupController.Open<LeaderboardPopup>(new LeaderboardPopup.Data());
        LeaderboardDataLoader loader = ((LeaderboardPopup)PopupController.Top!).loader;
        _game.Until(() => loader.AllLoadsSuccess);
        LeaderboardResultList all = loader.Leaderboard!.ResultList;
        foreach (LeaderboardResultRecord record in all.ByRank.Take(5)) record.SetRank(1);
        LeaderboardResultRecord ahead = all.ByRank.TakeWhile(static record => record != Own).Last();
        Own!.SetRank(ahead.Rank);
        all.UpdateDatas();
        LeaderboardResultListView list = (LeaderboardResultListView)loader.resultList;
        list.Setup(all);
        object?[] shown = [list.First, list.Second, list.Third, .. Enumerable.Range(0, list.GetViewDataCount()).Select(list.GetViewData)];
        Assert.Equal(all.Records.ToHashSet(), shown.OfType<LeaderboardResultRecord>().ToHashSet());
        // The first row tells what those who share the first place win.
        Assert.IsType<LeaderboardGroupHeader>(shown[3]);
        LeaderboardNeighboursView beside = new SceneObject("").Add<LeaderboardNeighboursView>();
        beside.Setup(all);
        Assert.Contains(ahead, new[] { beside.Ahead, beside.Behind });
    }

    [Fact]
    public void A_late_answer_about_another_ranking_changes_nothing()
    {
        Join();
        PopupController popups = PopupController.Instance!;
        PopupController.Open<LeaderboardPopup>(new LeaderboardPopup.Data("unknown"));
        LeaderboardDataLoader loader = ((LeaderboardPopup)popups.Container.Current!).loader;
        loader.LoadEvent(Creek.ServerEventID);
        _game.Until(() => !loader.IsLoading);
        Assert.Equal((true, Creek.ServerEventID), (loader.AllLoadsSuccess, loader.Leaderboard?.ServerEventID));
    }

    [Fact]
    public void Places_won_and_lost_are_told_until_the_next_look()
    {
        Join();
        Fetch();
        _game.Until(static () => Own != null);
        LeaderboardRankChangeCacher change = Assets.Load<LeaderboardRankChangeCacher>("game/universe/players#change")!;
        Look((40, false));
        Assert.Equal([5, 5, 0, -15], new[] { (35, false), (35, true), (35, false), (50, false) }.Select(Look));

        double Look((int Rank, bool IsForced) look)
        {
            Own!.SetRank(look.Rank);
            change.TryUpdateChangeValue(look.IsForced);
            return change.Value;
        }
    }

    [Fact]
    public void Groups_that_ask_for_the_same_score_share_a_header_and_none_of_their_players_is_missing()
    {
        Leaderboard ranking = Ranking.GetOrCreateLeaderboard("made up");
        ranking.ReadFromServerData(new(ServerResponse.Parse<ServerResponse>("""
            {"r": {"success": 1, "_id": "made up", "max_player_count": 20, "event_records": ["c", "a", "d", "b"], "groups": [
              {"rank_from": 11, "rank_to": -1, "cash_require": 0},
              {"rank_from": 4, "rank_to": 10, "cash_require": 500, "rewards": {"diamond": 5, "gold": 1, "#rc#w1@premium_chest": 2}},
              {"rank_from": 1, "rank_to": 1, "cash_require": 1000, "rewards": {"diamond": 50}},
              {"rank_from": 2, "rank_to": 3, "cash_require": 500, "rewards": {"diamond": 20}}]}}
            """)));
        foreach ((string id, long rank) in new[] { ("c", 12L), ("a", 2L), ("d", 1L), ("b", 2L) })
            Ranking.GetOrCreateResultRecord(id).ReadFromServerData(new Dictionary<string, object?> { ["rank"] = rank });
        ranking.ResultList.UpdateDatas();
        Assert.Equal(["1 - 1", "d", "2 - 10", "a", "b", "11 - -1", "c"], ranking.ResultList.FinalDatas.Select(Tell));
        // A group with neither players nor prizes says nothing.
        Ranking.GetOrCreateResultRecord("c").SetRank(9);
        ranking.ResultList.UpdateDatas();
        Assert.Equal(["1 - 1", "d", "2 - 10", "a", "b", "c"], ranking.ResultList.FinalDatas.Select(Tell));
        Assert.Equal([RewardType.Diamond, RewardType.PremiumChest], ranking.Groups[2].ComposedRewards.Select(static reward => reward.Type));
        Assert.Contains(WholeGame.Errors, static line => line.Contains("Reward name gold not implemented"));

        static string Tell(object row) =>
            row is LeaderboardGroupHeader header ? $"{header.RankFrom} - {header.RankTo}" : ((LeaderboardResultRecord)row).EventRecordID;
    }

    private static (int, int) Range(LeaderboardGroupConfig group) => (group.RankFrom, group.RankTo);

    private void Join() => Assert.True(_game.Ask<bool>(static done => Creek.TryJoin(done, null)));

    private Leaderboard? Fetch() => _game.Ask<Leaderboard?>(static done => Ranking.TryFetchEventLeaderboard(Creek.ServerEventID, true, done));
}
