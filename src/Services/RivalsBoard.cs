using Varrow.Server;

namespace Services;

/// <summary>How a player stands among the rivals of an event. Everybody has rivals of their own.</summary>
internal sealed class RivalsBoard(Contest contest, string userId)
{
    private readonly Rivals.Prize[] _prizes = Rivals.FieldOf(contest).Prizes;

    /// <summary>Also names the player's part in the event.</summary>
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

    /// <param name="find">Finds an event by its id, or the player's own without one; null if there is none.</param>
    /// <returns>The result, or why there is none; null if the question is about something else.</returns>
    public static (Dictionary<string, object?>? Result, ErrorCode Error)? Answer(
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
            return (null, isTemplate ? ErrorCode.ErrorLeaderboardTemplateNotFound : ErrorCode.ErrorLeaderboardNotFound);
        RivalsBoard board = new(contest, userId);
        return (path["leaderboard/".Length..] switch
        {
            "results" => new() { ["results"] = board.GetRows(name, picture).ToArray() },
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
        }, default);

        string EventOf(string key) => fields.GetText(key).Split(':')[0];
    }

    private string RecordOf(string player) => $"{contest.EventId}:{player}";

    private IEnumerable<object> GetRows(string name, string picture)
    {
        int place = Place;
        return Others.Select((rival, i) => Row(i + 1 < place ? i + 1 : i + 2, rival.UserId, rival.Name, rival.Picture, rival.Score))
            .Append(Row(place, userId, name, picture, contest.Score));
    }

    private object Row(int place, string player, string name, string picture, double score) => new
    {
        event_record_id = RecordOf(player),
        rank = place,
        group_index = GroupOf(place, score),
        user_id = player,
        user_name = name,
        user_avatar = picture,
        cash_acquired = score,
    };

    private int GroupOf(int place, double score) =>
        Array.FindIndex(_prizes, prize => (prize.To < 0 || place <= prize.To) && score >= ScoreFor(prize));

    private Dictionary<string, object?>[] DescribeAll() => [.. _prizes.Select((_, group) => Describe(group))];

    private Dictionary<string, object?> Describe(int group) => new()
    {
        ["rank_from"] = group == 0 ? 1 : _prizes[group - 1].To + 1,
        ["rank_to"] = _prizes[group].To,
        ["cash_require"] = ScoreFor(_prizes[group]),
        ["rewards"] = _prizes[group].Rewards,
    };

    /// <summary>A number that is easily said.</summary>
    private double ScoreFor(Rivals.Prize prize) => double.Parse($"{prize.Needs * contest.LastPrize:E1}");
}
