using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Services;

/// <summary>An event in which places count, as one player takes part in it. Times are in seconds since 1970.</summary>
/// <param name="Kind">Says who takes part, by a name in rivals.json.</param>
/// <param name="Joined">0 before that.</param>
/// <param name="Length">How long it lasts for those who come on time.</param>
/// <param name="LastPrize">The score of the last prize.</param>
internal sealed record Contest(string Kind, string EventId, double Joined, double Ends, double Length, double LastPrize, double Score);

/// <summary>
/// The other players. There are none: from the event and the number of each follow who they are, at which hours they play and how far they
/// get. So nothing is kept, no score ever falls, and nobody looks at what the player does. They begin a little before the player.
/// </summary>
internal static class Rivals
{
    /// <param name="Number">Among all that there are.</param>
    public sealed record Rival(int Number, double Score)
    {
        public string UserId => IdPrefix + Number;

        /// <summary>Whoever finds a name taken puts a number behind it.</summary>
        public string Name => Person[0] + (Number < All.Names.Length ? "" : $"{11 + Number * 7 % 89}");

        public string Picture => Person[1];

        private string[] Person => All.Names[Number % All.Names.Length];
    }

    /// <summary>Some players of a contest that are much alike.</summary>
    /// <param name="From">Their last score, as a part of the last prize.</param>
    /// <param name="Curve">Above 1 they earn more towards the end.</param>
    /// <param name="Stays">The part of the event after which the first of them give up.</param>
    public sealed record Group(int Players, double From, double To, double Curve, int VisitsADay, double Stays = 1);

    /// <summary>Places that win the same.</summary>
    /// <param name="To">The last one; -1 for all that follow.</param>
    /// <param name="Needs">Without this part of the last prize a place counts as the next ones.</param>
    public sealed record Prize(int To, double Needs, Dictionary<string, double> Rewards);

    public sealed record Field(Group[] Groups, Prize[] Prizes);

    /// <summary>What stands in the file beside this one.</summary>
    /// <param name="Names">Each with a picture.</param>
    private sealed record Written(string[][] Names, Dictionary<string, Field> Contests);

    private const string IdPrefix = "rival-";

    private const int Count = 200;

    private const double Hour = 3600, Day = 24, Night = 8;

    /// <summary>How much earlier the rivals begin: else the player's first visit would make them the first of all.</summary>
    private const double HeadStart = 6 * Hour;

    private static readonly Lazy<Written> File = new(static () =>
    {
        using Stream file = typeof(Rivals).Assembly.GetManifestResourceStream("rivals.json")!;
        return JsonSerializer.Deserialize<Written>(file, new JsonSerializerOptions { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower })!;
    });

    private static Written All => File.Value;

    /// <param name="kind">Of the contest.</param>
    public static Field FieldOf(string kind) => All.Contests[kind];

    /// <summary>Null for the id of a real player.</summary>
    public static Rival? Find(string userId) =>
        userId.StartsWith(IdPrefix, StringComparison.Ordinal) && int.TryParse(userId[IdPrefix.Length..], out int number)
        && number is >= 0 and < Count ? new(number, 0) : null;

    /// <summary>All who take part, as they stand at a moment.</summary>
    public static IEnumerable<Rival> Meet(Contest contest, double now)
    {
        int[] numbers = [.. Enumerable.Range(0, Count)];
        DiceOf(contest.EventId).Shuffle(numbers);
        return FieldOf(contest.Kind).Groups.SelectMany(static group => Enumerable.Repeat(group, group.Players))
            .Zip(numbers, (group, number) => new Rival(number, Score(contest, group, DiceOf($"{contest.EventId} {number}"), now)));
    }

    private static double Score(Contest contest, Group group, Random dice, double now)
    {
        double last = contest.LastPrize * group.From * Math.Pow(group.To / group.From, dice.NextDouble());
        double comes = contest.Joined - HeadStart;
        double leaves = comes + contest.Length * Math.Min(1, group.Stays + dice.NextDouble());
        double wakes = dice.NextDouble() * Day;
        double[] visits =
            [.. Enumerable.Range(0, group.VisitsADay).Select(i => wakes + (i + dice.NextDouble()) * (Day - Night) / group.VisitsADay)];
        double played = LatestVisit(Math.Min(now, leaves)) - comes, whole = LatestVisit(comes + contest.Length) - comes;
        return played <= 0 ? 0 : Math.Floor(last * Math.Pow(Math.Min(1, played / whole), group.Curve));

        double LatestVisit(double time) => Math.Round(time - visits.Min(hour => Wrap(time / Hour - hour)) * Hour);

        static double Wrap(double hours) => hours - Math.Floor(hours / Day) * Day;
    }

    /// <summary>Dice that fall the same for the same words, also tomorrow.</summary>
    private static Random DiceOf(string words) => new(BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(words))));
}
