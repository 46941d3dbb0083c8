using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;

namespace Services;

/// <summary>When which events take place, as calendar.json says: every week or every few, for ever. Times are in seconds since 1970.</summary>
internal static class Calendar
{
    private const double Hour = 3600, Day = 24 * Hour, Week = 7 * Day;

    /// <summary>After so many weeks the calendar begins anew.</summary>
    private const int Round = 4;

    /// <summary>The Monday on which week 0 begins.</summary>
    private static readonly double Beginning = (new DateTime(2026, 1, 5) - DateTime.UnixEpoch).TotalSeconds;

    private static readonly Lazy<Dictionary<string, Event>> Events = new(static () =>
    {
        using Stream file = typeof(Calendar).Assembly.GetManifestResourceStream("calendar.json")!;
        JsonSerializerOptions options = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower, Converters = { new JsonStringEnumConverter() } };
        return JsonSerializer.Deserialize<Dictionary<string, Event>>(file, options)!;
    });

    public static double Now => (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public static Event About(string kind) => Events.Value[kind];

    /// <param name="notBefore">Earlier ones don't count.</param>
    /// <returns>The run that is open, else the next one.</returns>
    public static Run Next(string kind, double notBefore = double.MinValue)
    {
        Event about = About(kind);
        Run run = new(kind, about, (int)Math.Floor((Now - Beginning - about.Hours * Hour) / Week) - 1);
        while (run.Ends <= Now || run.Starts < notBefore || !run.Exists) run = run with { Number = run.Number + 1 };
        return run;
    }

    /// <summary>Null for an id that no run has ever had.</summary>
    public static Run? Find(string id)
    {
        string[] parts = id.Split(' ');
        return parts.Length == 2 && Events.Value.TryGetValue(parts[0], out Event? about) && int.TryParse(parts[1], CultureInfo.InvariantCulture, out int number)
            && new Run(parts[0], about, number) is { Exists: true } run ? run : null;
    }

    /// <param name="Hours">How long it lasts.</param>
    /// <param name="Weeks">Of four, from 1 on.</param>
    /// <param name="ClientEventId">What the game calls it; left out where it needs no name.</param>
    /// <param name="LastPrize">By its score the others are reckoned. Where there are such prizes, it is theirs.</param>
    public sealed record Event(
        DayOfWeek Weekday, double Hour, double Hours, int[] Weeks, double LastPrize, string ClientEventId = "", JsonElement[]? Milestones = null);

    /// <summary>One time that an event takes place.</summary>
    /// <param name="Number">The number of the week in which the event begins.</param>
    public sealed record Run(string Kind, Event Event, int Number)
    {
        public string Id => $"{Kind} {Number}";

        public double Starts => Beginning + Number * Week + ((int)Event.Weekday + 6) % 7 * Day + Event.Hour * Hour;

        public double Ends => Starts + Event.Hours * Hour;

        public bool IsOpen => Now >= Starts && Now < Ends;

        /// <summary>What it pays. Prizes that are listed as "in_turn" follow each other from run to run.</summary>
        public Dictionary<string, object?>[]? Milestones => Event.Milestones?.Select(milestone =>
        {
            Dictionary<string, object?> told = milestone.EnumerateObject().ToDictionary(static part => part.Name, static part => (object?)part.Value);
            if (told.Remove("in_turn", out object? prizes) && prizes is JsonElement turns)
            {
                int count = turns.GetArrayLength();
                JsonElement prize = turns[(Number % count + count) % count];
                (told["reward_type"], told["reward_amount"]) = (prize[0], prize[1]);
            }
            return told;
        }).ToArray();

        internal bool Exists => Event.Weeks.Contains((Number % Round + Round) % Round + 1);
    }
}
