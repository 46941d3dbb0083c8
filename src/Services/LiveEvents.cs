using System.Globalization;
using System.Text.Json;
using Engine;
using Varrow.Server;

namespace Services;

/// <summary>
/// The game server's events and gifts. One event opens after the other; it stays a player's own after its end until the rewards are taken.
/// </summary>
internal static class LiveEvents
{
    private const double Day = 86_400;

    /// <summary>What an account has to do with all that.</summary>
    public sealed class Record
    {
        /// <summary>The event joined last; empty for none.</summary>
        public string EventId { get; set; } = "";

        public double JoinTime { get; set; }

        public double Cash { get; set; }

        public string Progress { get; set; } = "";

        public int Milestone { get; set; }

        public bool IsClaimed { get; set; }

        public List<Gift> Gifts { get; set; } = [];

        /// <summary>In seconds since 1970; 0 for a player who has never asked.</summary>
        public double NextGiftAt { get; set; }
    }

    public sealed class Gift
    {
        public string Id { get; set; } = "";

        public Dictionary<string, string> Reward { get; set; } = [];

        /// <summary>In seconds since 1970; 0 before that.</summary>
        public double RedeemedAt { get; set; }
    }

    /// <summary>The file beside this one.</summary>
    private sealed record Plan(
        string ClientEventId, double PauseDays, double OpenDays, JsonElement[] Milestones, Dictionary<string, string>[] Gifts);

    private static readonly Lazy<Plan> Written = new(static () =>
    {
        using Stream file = typeof(LiveEvents).Assembly.GetManifestResourceStream("live-events.json")!;
        JsonSerializerOptions options = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };
        return JsonSerializer.Deserialize<Plan>(file, options)!;
    });

    private static double Now => (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    private static double Cycle => (Written.Value.PauseDays + Written.Value.OpenDays) * Day;

    /// <summary>Null between two events.</summary>
    private static string? OpenEvent => Now < EndOf(Math.Floor(Now / Cycle)) ? $"{Math.Floor(Now / Cycle)}" : null;

    /// <returns>The result, or why there is none; null if the question is about something else.</returns>
    public static (Dictionary<string, object?>? Result, ErrorCode Error)? Answer(
        string path, Record record, string userId, Dictionary<string, object?> fields)
    {
        string eventId = fields.GetValueOrDefault("eid") as string ?? "";
        switch (path)
        {
            case "event/current":
                return record.EventId != "" && !record.IsClaimed ? (Describe(record, record.EventId), default)
                    : OpenEvent is { } open && open != record.EventId ? (Describe(new(), open), default)
                    : (null, ErrorCode.ErrorCurrentEventNotExisted);
            case "event/join":
                if (eventId != OpenEvent) return (null, ErrorCode.ErrorEventNotInTime);
                if (eventId == record.EventId) return (null, ErrorCode.ErrorUserRecordExisted);
                (record.EventId, record.JoinTime, record.Cash, record.Progress, record.Milestone, record.IsClaimed) =
                    (eventId, Now, 0, "", 0, false);
                return ([], default);
            case "event/update" or "event/detailed_progress":
                if (eventId != record.EventId) return (null, ErrorCode.ErrorUserRecordNotExisted);
                if (eventId != OpenEvent) return (null, ErrorCode.ErrorEventNotInTime);
                Update(record, fields);
                return ([], default);
            case "event/claim" or "event/redeem":
                if (eventId != record.EventId) return (null, ErrorCode.ErrorUserRecordNotExisted);
                if (eventId == OpenEvent) return (null, ErrorCode.ErrorEventNotEnded);
                if (record.IsClaimed) return (null, ErrorCode.ErrorUserEventClaimed);
                record.IsClaimed = true;
                Dictionary<string, object?> claim = Describe(record, eventId);
                claim["leaderboard_rewards"] = new RivalsBoard(FindContest(record, eventId)!, userId).Reward;
                return (claim, default);
            case "gift/get":
                SendWeekly(record);
                return Tell(record.Gifts.Find(static gift => gift.RedeemedAt == 0));
            case "gift/redeem":
                // Whoever asks again has not heard the first answer.
                Gift? wanted = record.Gifts.Find(gift => gift.Id == fields.GetValueOrDefault("id") as string);
                if (wanted is { RedeemedAt: 0 }) wanted.RedeemedAt = Now;
                return Tell(wanted);
            case "test/gift-add":
                return Tell(AddGift(record));
            default:
                return null;
        }
    }

    /// <summary>What the player's place in an event depends on.</summary>
    /// <param name="eventId">Empty for the one that the player has joined.</param>
    public static Contest? FindContest(Record record, string eventId)
    {
        if (eventId == "") eventId = record.EventId;
        if (eventId != record.EventId && eventId != OpenEvent) return null;
        return new("creek", eventId, eventId == record.EventId ? record.JoinTime : 0, EndOf(int.Parse(eventId)), Written.Value.OpenDays * Day,
            Written.Value.Milestones[^1].GetProperty("cash_required").GetDouble(), record.Cash);
    }

    /// <summary>The first one comes the day after the first question.</summary>
    private static void SendWeekly(Record record)
    {
        if (record.NextGiftAt == 0) record.NextGiftAt = Now + Day;
        if (Now < record.NextGiftAt) return;
        record.NextGiftAt = Now + 7 * Day;
        AddGift(record);
    }

    private static Gift AddGift(Record record)
    {
        Dictionary<string, string>[] gifts = Written.Value.Gifts;
        record.Gifts.Add(new() { Id = Guid.NewGuid().ToString("N"), Reward = gifts[Random.Shared.Next(gifts.Length)] });
        return record.Gifts[^1];
    }

    private static double EndOf(double number) => number * Cycle + Written.Value.OpenDays * Day;

    private static void Update(Record record, Dictionary<string, object?> fields)
    {
        if (fields.GetValueOrDefault("cash_acquired") is string cash)
            record.Cash = Math.Max(record.Cash, double.Parse(cash, CultureInfo.InvariantCulture));
        if (fields.GetValueOrDefault("progress") is string { Length: > 0 } progress) record.Progress = progress;
        if (fields.GetValueOrDefault("milestone") is long milestone) record.Milestone = (int)milestone;
    }

    private static Dictionary<string, object?> Describe(Record record, string eventId) => new()
    {
        ["id"] = eventId,
        ["client_event_id"] = Written.Value.ClientEventId,
        ["start_time"] = int.Parse(eventId) * Cycle,
        ["end_time"] = EndOf(int.Parse(eventId)),
        ["current_time"] = Now,
        ["join_time"] = record.JoinTime,
        ["joined"] = record.JoinTime > 0 ? 1 : 0,
        ["cash_acquired"] = record.Cash,
        ["claimed"] = record.IsClaimed ? 1 : 0,
        ["milestones"] = Written.Value.Milestones,
    };

    private static (Dictionary<string, object?>?, ErrorCode) Tell(Gift? gift)
    {
        if (gift == null) return (null, ErrorCode.ErrorGiftNotExisted);
        Dictionary<string, object?> told = new()
        {
            ["id"] = gift.Id,
            ["redeemed"] = gift.RedeemedAt > 0,
            ["redeemed_at"] = gift.RedeemedAt,
            ["rewards"] = new[] { gift.Reward },
        };
        return (new() { ["gift"] = told }, default);
    }
}
