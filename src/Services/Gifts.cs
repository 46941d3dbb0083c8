using Varrow.Server;

namespace Services;

/// <summary>What the makers send to the players from time to time.</summary>
internal static class Gifts
{
    private const double Day = 86_400;

    private static readonly Dictionary<string, string>[] Possible =
    [
        new() { ["type"] = "diamond", ["reward_id"] = "", ["amount"] = "20" },
        new() { ["type"] = "bizpoint", ["reward_id"] = "", ["amount"] = "10" },
        new() { ["type"] = "chest", ["reward_id"] = "premium", ["amount"] = "1" },
    ];

    public sealed class Record
    {
        public List<Gift> Gifts { get; set; } = [];

        /// <summary>In seconds since 1970; 0 for a player who has never asked.</summary>
        public double NextGiftAt { get; set; }
    }

    public sealed class Gift
    {
        public string Id { get; set; } = "";

        public Dictionary<string, string> Reward { get; set; } = [];

        /// <summary>When the gift was redeemed, in seconds since 1970; 0 before that.</summary>
        public double RedeemedAt { get; set; }
    }

    /// <returns>Null if the question is about something else.</returns>
    public static Reply? Answer(string path, Record record, Dictionary<string, object?> fields)
    {
        switch (path)
        {
            case "gift/get":
                SendWeekly(record);
                return Tell(record.Gifts.Find(static gift => gift.RedeemedAt == 0));
            case "gift/redeem":
                // Whoever asks again has not heard the first answer.
                Gift? wanted = record.Gifts.Find(gift => gift.Id == fields.GetText("id"));
                if (wanted is { RedeemedAt: 0 }) wanted.RedeemedAt = Calendar.Now;
                return Tell(wanted);
            case "test/gift-add":
                return Tell(AddGift(record));
            default:
                return null;
        }
    }

    /// <summary>The first one comes the day after the first question, or after a clock that ran ahead was put right.</summary>
    private static void SendWeekly(Record record)
    {
        if (record.NextGiftAt == 0 || record.NextGiftAt > Calendar.Now + 7 * Day) record.NextGiftAt = Calendar.Now + Day;
        if (Calendar.Now < record.NextGiftAt) return;
        record.NextGiftAt = Calendar.Now + 7 * Day;
        AddGift(record);
    }

    private static Gift AddGift(Record record)
    {
        record.Gifts.Add(new() { Id = Guid.NewGuid().ToString("N"), Reward = Possible[Random.Shared.Next(Possible.Length)] });
        return record.Gifts[^1];
    }

    private static Reply Tell(Gift? gift)
    {
        if (gift == null) return ErrorCode.ErrorGiftNotExisted;
        Dictionary<string, object?> told = new()
        {
            ["id"] = gift.Id,
            ["redeemed"] = gift.RedeemedAt > 0,
            ["redeemed_at"] = gift.RedeemedAt,
            ["rewards"] = new[] { gift.Reward },
        };
        return new Reply(new() { ["gift"] = told });
    }
}
