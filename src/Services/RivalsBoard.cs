using Varrow.Server;

namespace Services;

/// <summary>How a player stands among the rivals of an event. Everybody has rivals of their own.</summary>
internal sealed class RivalsBoard(Contest contest, string userId)
{
    private sealed record Row(int Place, string Player, string Name, string Picture, double Score);

    private readonly Rivals.Prize[] _prizes = Rivals.FieldOf(contest.Kind).Prizes;

    /// <summary>Names both the board and the player's part in the event.</summary>
    private string Id => RecordOf(userId);

    /// <summary>From the best one on. Among equals the player is the last: so everybody begins at the end.</summary>
    private IEnumerable<Rivals.Rival> Others =>
        Rivals.Meet(contest, Math.Min(contest.Ends, Calendar.Now)).OrderByDescending(static rival => rival.Score);

    private int Place => 1 + Others.Count(rival => rival.Score >= contest.Score);

    /// <summary>What the player gets for the place, when the event is over.</summary>
    public Dictionary<string, object?> Reward
    {
        get
        {
            int group = GroupOf(Place, contest.Score);
            return new() { ["leaderboard_id"] = Id, ["event_record_id"] = Id, ["group_index"] = group, ["group"] = Describe(group) };
        }
    }

    /// <summary>The prizes for the player's place, without the rest of the answer.</summary>
    public Dictionary<string, double> Rewards => _prizes[GroupOf(Place, contest.Score)].Rewards;

    /// <summary>How all stand, for those who find out by themselves who they are.</summary>
    public IEnumerable<object> Scores =>
        GetRows("", "").Select(row => new { uid = row.Player, score = row.Score, rank = row.Place, group_index = GroupOf(row.Place, row.Score) });

    /// <param name="find">Finds an event by its id, or the player's own without one; null if there is none.</param>
    /// <returns>Null if the question is about something else.</returns>
    public static Reply? Answer(
        string path, Dictionary<string, object?> fields, string userId, string name, string picture, Func<string, Contest?> find)
    {
        (string? id, bool isTemplate) = path switch
        {
            "leaderboard/my_leaderboard" => (fields.GetText("eid"), false),
            "leaderboard/get" => (EventOf("id"), false),
            "leaderboard/results" => (EventOf("leaderboard_id"), false),
            "leaderboard/get_user_rank" => (EventOf("ldb_id"), false),
            "leaderboard/get_template_group" or "leaderboard/get_template_groups" => (fields.GetText("seid"), true),
            _ => (null, false),
        };
        if (id == null) return null;
        if (find(id) is not { } contest || contest.Joined == 0 && !isTemplate)
            return isTemplate ? ErrorCode.ErrorLeaderboardTemplateNotFound : ErrorCode.ErrorLeaderboardNotFound;
        RivalsBoard board = new(contest, userId);
        return new Reply(path["leaderboard/".Length..] switch
        {
            "results" => new() { ["results"] = board.GetRows(name, picture).Select(board.Describe).ToArray() },
            "get_user_rank" => new() { ["rank"] = board.Place },
            "get_template_group" => new() { ["group"] = board.Describe(board.GroupOf(fields.GetWhole("rank"), double.MaxValue)) },
            "get_template_groups" => new() { ["groups"] = board.DescribeAll() },
            _ => new()
            {
                ["_id"] = board.Id,
                ["name"] = contest.Kind,
                ["event_id"] = contest.EventId,
                ["max_player_count"] = board.Others.Count() + 1,
                ["groups"] = board.DescribeAll(),
                ["event_records"] = board.Others.Select(rival => board.RecordOf(rival.UserId)).Append(board.Id).ToArray(),
            },
        });

        string EventOf(string key) => fields.GetText(key).Split(':')[0];
    }

    private string RecordOf(string player) => $"{contest.EventId}:{player}";

    private IEnumerable<Row> GetRows(string name, string picture)
    {
        int place = Place;
        return Others.Select((rival, i) => new Row(i + 1 < place ? i + 1 : i + 2, rival.UserId, rival.Name, rival.Picture, rival.Score))
            .Append(new(place, userId, name, picture, contest.Score));
    }

    private object Describe(Row row) => new
    {
        event_record_id = RecordOf(row.Player),
        rank = row.Place,
        group_index = GroupOf(row.Place, row.Score),
        user_id = row.Player,
        user_name = row.Name,
        user_avatar = row.Picture,
        cash_acquired = row.Score,
    };

    private int GroupOf(int place, double score) =>
        Array.FindIndex(_prizes, prize => (prize.To < 0 || place <= prize.To) && score >= ScoreFor(prize));

    /// <param name="score">What the game calls it.</param>
    public Dictionary<string, object?>[] DescribeAll(string score = "cash_require") => [.. _prizes.Select((_, group) => Describe(group, score))];

    private Dictionary<string, object?> Describe(int group, string score = "cash_require") => new()
    {
        ["rank_from"] = group == 0 ? 1 : _prizes[group - 1].To + 1,
        ["rank_to"] = _prizes[group].To,
        [score] = ScoreFor(_prizes[group]),
        ["rewards"] = _prizes[group].Rewards,
    };

    /// <summary>A number that is easily said.</summary>
    private double ScoreFor(Rivals.Prize prize) => double.Parse($"{prize.Needs * contest.LastPrize:E1}");
}
