using Varrow.Server;

namespace Services;

/// <summary>
/// The contests that go on beside the factory. Every player's first Star week is their own; until it is over, nobody calls them to another. Whoever has
/// joined takes their prizes whenever they come back.
/// </summary>
internal static class Contests
{
    private const string Stars = "stars", Acorn = "acorn", OwnId = "stars own";

    private const double OwnLength = 4 * 86_400;

    /// <summary>What the server remembers of a player.</summary>
    public sealed class Record
    {
        /// <summary>When their own Star week has begun, in seconds since 1970; 0 before that.</summary>
        public double OwnStart { get; set; }

        /// <summary>What they have done, by the id of the contest.</summary>
        public Dictionary<string, LiveEvents.Part> Parts { get; set; } = [];
    }

    /// <summary>One time that a contest is held, as a player knows it.</summary>
    private sealed record Held(string Kind, string Id, double Starts, double Ends)
    {
        public Held(Calendar.Run run) : this(run.Kind, run.Id, run.Starts, run.Ends) { }
    }

    /// <returns>Null if the question is about something else.</returns>
    public static Reply? Answer(string path, Record record, string userId, Dictionary<string, object?> fields)
    {
        // The clock ran ahead then.
        record.OwnStart = Math.Min(record.OwnStart, Calendar.Now);
        foreach (LiveEvents.Part played in record.Parts.Values) played.JoinTime = Math.Min(played.JoinTime, Calendar.Now);
        switch (path)
        {
            case "orderfever/provide_start":
                if (record.OwnStart == 0) record.OwnStart = Calendar.Now;
                return Tell(Find(record, OwnId));
            case "orderfever/get_current":
                return Tell(FindNext(record, Stars));
            case "grand_contest/get_current":
                return Tell(FindNext(record, Acorn));
            case "orderfever/get_by_id" or "grand_contest/get_by_id":
                return Tell(Find(record, fields.GetText("event_id")));
            case "gleaderboard/my_leaderboard_by_event_id" or "gleaderboard/join":
                string eventId = fields.GetText("event_id");
                if (path.EndsWith("join") && Find(record, eventId) is { } open && open.Starts <= Calendar.Now && Calendar.Now < open.Ends)
                    record.Parts.TryAdd(eventId, new() { JoinTime = Calendar.Now });
                if (!record.Parts.ContainsKey(eventId)) return ErrorCode.ErrorLeaderboardNotFound;
                return new Reply(new() { ["leaderboard"] = new Dictionary<string, object?> { ["_id"] = eventId, ["event_id"] = eventId } });
        }
        if (!path.StartsWith("gleaderboard/", StringComparison.Ordinal)) return null;

        // Everybody has one leaderboard in each contest.
        string id = fields.GetText("ldb_id");
        if (Find(record, id) is not { } held || !record.Parts.TryGetValue(id, out LiveEvents.Part? part)) return ErrorCode.ErrorLeaderboardNotFound;
        RivalsBoard board = BoardOf(held, part, userId);
        switch (path)
        {
            case "gleaderboard/get_results":
                return new Reply(new() { ["results"] = board.Scores.ToArray() });
            case "gleaderboard/update_score":
                if (part.Claim != "") return ErrorCode.ErrorUserEventClaimed;
                part.Score = Math.Max(part.Score, fields.GetNumber("score"));
                return Reply.Done;
            case "gleaderboard/claim_rewards":
                if (Calendar.Now < held.Ends) return ErrorCode.ErrorEventNotEnded;
                if (part.Claim == "") part.Claim = JsonTree.Write(new Dictionary<string, object?> { ["rewards"] = board.Rewards });
                return new Reply(JsonTree.ReadObject(part.Claim));
            default:
                return null;
        }
    }

    /// <summary>The one that runs or comes next. What a player has done with is over for them.</summary>
    private static Held? FindNext(Record record, string kind)
    {
        Held next = new(Calendar.Next(kind, notBefore: kind == Stars && record.OwnStart > 0 ? record.OwnStart + OwnLength : 0));
        return record.Parts.GetValueOrDefault(next.Id) is { Claim: not "" } ? null : next;
    }

    private static Held? Find(Record record, string id)
    {
        if (id == OwnId) return record.OwnStart == 0 ? null : new(Stars, id, record.OwnStart, record.OwnStart + OwnLength);
        return Calendar.Find(id) is { Kind: Stars or Acorn } run ? new(run) : null;
    }

    private static Reply Tell(Held? held)
    {
        if (held == null) return ErrorCode.ErrorEventNotExisted;
        Dictionary<string, object?> told = new()
        {
            ["event_id"] = held.Id,
            ["start_time"] = held.Starts,
            ["end_time"] = held.Ends,
            ["milestones"] = Calendar.About(held.Kind).Milestones,
            ["leaderboard_groups"] = BoardOf(held, new(), "").DescribeAll("score_require"),
        };
        return new Reply(new() { ["event"] = told });
    }

    private static RivalsBoard BoardOf(Held held, LiveEvents.Part part, string userId) =>
        new(new(held.Kind, held.Id, part.JoinTime, held.Ends, held.Ends - held.Starts, Calendar.About(held.Kind).LastPrize, part.Score), userId);
}
