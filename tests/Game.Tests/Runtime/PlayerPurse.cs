namespace Game.Tests.Runtime;

/// <summary>What came into somebody's pockets, what they spent, and what was left, week by week.</summary>
/// <param name="pockets">How much is in each of them now.</param>
internal sealed class PlayerPurse(PlayerDiary diary, params (string Name, Func<double> Read)[] pockets)
{
    /// <summary>Nobody needs more than comes in so many days.</summary>
    private const double DaysKept = 3;

    private readonly Dictionary<(string Name, int Week), Entry> _entries = [];
    private readonly double[] _held = [.. pockets.Select(static pocket => pocket.Read())];

    /// <summary>Each second.</summary>
    public void Look()
    {
        for (int i = 0; i < pockets.Length; i++)
        {
            (string name, double now) = (pockets[i].Name, pockets[i].Read());
            if (!_entries.TryGetValue((name, diary.Week), out Entry? entry)) _entries[(name, diary.Week)] = entry = new();
            entry.Gained += Math.Max(0, now - _held[i]);
            entry.Spent += Math.Max(0, _held[i] - now);
            entry.Left = _held[i] = now;
        }
    }

    public IEnumerable<string> Describe() => _entries.OrderBy(static entry => entry.Key.Name).ThenBy(static entry => entry.Key.Week).Select(entry =>
    {
        ((string name, int week), Entry sum) = entry;
        double days = Math.Min(7, diary.Day - 1 - 7 * (week - 1));
        bool cameBefore = _entries.Any(other => other.Key.Name == name && other.Key.Week < week && other.Value.Gained > 0);
        string verdict = sum.Gained == 0 ? cameBefore ? "RUNS DRY" : "" : sum.Left > DaysKept * sum.Gained / days ? "PILES UP" : "";
        return $"{verdict,8} {name,-13} week {week}: {sum.Gained / days,6:0} a day, {sum.Spent / days,6:0} spent, {sum.Left,6:0} left";
    });

    private sealed class Entry
    {
        public double Gained { get; set; }

        public double Spent { get; set; }

        public double Left { get; set; }
    }
}
