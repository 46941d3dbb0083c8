using Varrow.Server;

namespace Services;

/// <summary>
/// The events that have a world of their own. The next one is announced a day before; one that the player has joined stays theirs after its
/// end, until they take the prizes.
/// </summary>
internal static class LiveEvents
{
    private const string Kind = "creek";

    private const double Announced = 86_400;

    /// <summary>What a player has done in one run of an event. It lasts for ever, so nobody takes part twice.</summary>
    public sealed class Part
    {
        /// <summary>In seconds since 1970.</summary>
        public double JoinTime { get; set; }

        public double Score { get; set; }

        public string Progress { get; set; } = "";

        public int Milestone { get; set; }

        /// <summary>What the player was told when they took the prizes, and is told whenever they ask again; empty before that.</summary>
        public string Claim { get; set; } = "";
    }

    /// <param name="parts">By the id of the run.</param>
    /// <returns>Null if the question is about something else.</returns>
    public static Reply? Answer(string path, Dictionary<string, Part> parts, string userId, Dictionary<string, object?> fields)
    {
        string id = fields.GetText("eid");
        Part? part = parts.GetValueOrDefault(id);
        switch (path)
        {
            case "event/current":
                if (FindCurrent(parts) is not { } current) return ErrorCode.ErrorCurrentEventNotExisted;
                return new Reply(Describe(current, parts.GetValueOrDefault(current.Id)));
            case "event/join":
                if (part != null) return ErrorCode.ErrorUserRecordExisted;
                if (Calendar.Find(id) is not { Kind: Kind, IsOpen: true }) return ErrorCode.ErrorEventNotInTime;
                parts[id] = new() { JoinTime = Calendar.Now };
                return Reply.Done;
            case "event/update" or "event/detailed_progress":
                if (part == null) return ErrorCode.ErrorUserRecordNotExisted;
                if (part.Claim != "") return ErrorCode.ErrorUserEventClaimed;
                // A player who went on without a connection tells of it after the end.
                part.Score = Math.Max(part.Score, fields.GetNumber("cash_acquired"));
                if (fields.GetText("progress") is { Length: > 0 } progress) part.Progress = progress;
                part.Milestone = Math.Max(part.Milestone, fields.GetWhole("milestone"));
                return Reply.Done;
            case "event/claim" or "event/redeem":
                if (part == null) return ErrorCode.ErrorUserRecordNotExisted;
                if (part.Claim == "")
                {
                    if (Calendar.Find(id) is not { } run) return ErrorCode.ErrorEventNotExisted;
                    if (Calendar.Now < run.Ends) return ErrorCode.ErrorEventNotEnded;
                    Dictionary<string, object?> claim = Describe(run, part);
                    claim["leaderboard_rewards"] = new RivalsBoard(FindContest(parts, id)!, userId).Reward;
                    part.Claim = JsonTree.Write(claim);
                }
                return new Reply(JsonTree.ReadObject(part.Claim));
            case "remoteconfig/get" when fields.GetText("type") == "lte_score_update":
                return new Reply(new() { ["remoteconfig"] = new Dictionary<string, object?> { ["normal_interval"] = 120, ["save_interval"] = 20 } });
            default:
                return null;
        }
    }

    /// <summary>What the player's place in an event depends on.</summary>
    /// <param name="id">Empty for the one that the player is in.</param>
    public static Contest? FindContest(Dictionary<string, Part> parts, string id)
    {
        if ((id == "" ? FindCurrent(parts) : Calendar.Find(id)) is not { Kind: Kind } run) return null;
        Part? part = parts.GetValueOrDefault(run.Id);
        return new(run.Kind, run.Id, part?.JoinTime ?? 0, run.Ends, run.Ends - run.Starts, run.Event.LastPrize, part?.Score ?? 0);
    }

    /// <summary>
    /// The first one whose prizes still wait, else the one that is open or will soon be. One that was joined while the clock ran ahead waits until it begins.
    /// </summary>
    private static Calendar.Run? FindCurrent(Dictionary<string, Part> parts)
    {
        if (parts.Keys.Where(id => parts[id].Claim == "").OrderBy(id => parts[id].JoinTime).Select(Calendar.Find)
            .FirstOrDefault(static run => run?.Starts <= Calendar.Now) is { } waiting)
            return waiting;
        Calendar.Run next = Calendar.Next(Kind);
        return next.Starts - Calendar.Now <= Announced && !parts.ContainsKey(next.Id) ? next : null;
    }

    private static Dictionary<string, object?> Describe(Calendar.Run run, Part? part) => new()
    {
        ["id"] = run.Id,
        ["client_event_id"] = run.Event.ClientEventId,
        ["start_time"] = run.Starts,
        ["end_time"] = run.Ends,
        ["current_time"] = Calendar.Now,
        ["join_time"] = part?.JoinTime ?? 0,
        ["joined"] = part == null ? 0 : 1,
        ["cash_acquired"] = part?.Score ?? 0,
        ["claimed"] = part is { Claim: not "" } ? 1 : 0,
        ["milestones"] = run.Milestones,
    };
}
