using System.Text.Json;

namespace Game.Tests.Runtime;

/// <summary>What somebody met on their way through the game, and how long they had nothing to do.</summary>
internal sealed class PlayerDiary
{
    private const double SecondsPerDay = 86_400, ToldMinutes = 90;
    private const string Bar = "bar of the next factory: ";

    private readonly List<Entry> _entries = [];
    private readonly Dictionary<string, Entry> _firsts = [];

    /// <summary>When each visit began.</summary>
    private readonly List<double> _visits = [0];

    private double _away, _page;

    /// <summary>How much something means: heard of only, more of the same, something new to buy, open or claim, or a milestone.</summary>
    public enum Weight { Told, Usual, News, Milestone }

    /// <summary>Seconds of play.</summary>
    public double Played { get; private set; }

    /// <summary>What went wrong, and when.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>What happened in each of the first minutes, and what the player saw at its end.</summary>
    public List<string> Pages { get; } = [];

    /// <summary>When the first day began.</summary>
    public double HoursUntilMorning => 24 * (1 - Day % 1);

    /// <summary>1.5 is the middle of the first one.</summary>
    public double Day => 1 + (Played + _away) / SecondsPerDay;

    /// <summary>The first one is 1.</summary>
    public int Week => 1 + (int)(Day - 1) / 7;

    /// <summary>Days without a milestone.</summary>
    public IEnumerable<int> QuietDays => Enumerable.Range(1, (int)Day)
        .Where(day => !_entries.Exists(entry => (int)entry.Day == day && entry.Weight == Weight.Milestone));

    public void BeginVisit(double secondsAway)
    {
        _away += secondsAway;
        _visits.Add(Played);
    }

    public void PassSecond(Func<string> describe)
    {
        Played++;
        if (Played < _page + 60 || Played > 60 * ToldMinutes) return;
        IEnumerable<string> deeds = _entries.Where(entry => entry.Played >= _page).GroupBy(static entry => (entry.What, entry.Weight))
            .Select(static same => $"{(same.Key.Weight > Weight.Usual ? "*" : "")}{same.Key.What}{(same.Count() > 1 ? $" x{same.Count()}" : "")}");
        Pages.Add($"{_page / 60,2:0}: {string.Join(", ", deeds)}. Longest pause {GetPause(_page, Played):0} s. {describe()}");
        _page = Played;
    }

    public void Note(string what, Weight weight = Weight.Usual) => Add(new(Played, Day, _visits.Count, what, weight));

    /// <summary>How full the bar of the next factory is at the end of a visit.</summary>
    public void NoteBar(double progress) => Note($"{Bar}{progress:0%}", Weight.Told);

    public void Complain(string what) => Complaints.Add($"day {Day:0.0}, minute {Played / 60:0}: {what}");

    /// <returns>False if it has happened before.</returns>
    public bool NoteOnce(string what, Weight weight)
    {
        if (_firsts.ContainsKey(what)) return false;
        Note(what, weight);
        return true;
    }

    /// <summary>Infinite if it never happened.</summary>
    public double GetMinute(string what) => _firsts.GetValueOrDefault(what)?.Played / 60 ?? double.PositiveInfinity;

    /// <summary>1.5 is the middle of the first one.</summary>
    public double GetDay(string what) => _firsts.GetValueOrDefault(what)?.Day ?? double.PositiveInfinity;

    /// <summary>The longest time with nothing to do, in seconds.</summary>
    public double GetPause(double from, double to) => GetLongest(static entry => entry.Weight >= Weight.Usual, from, to);

    /// <summary>The same, but more of the same counts for nothing.</summary>
    public double GetDullness(double to) => GetLongest(static entry => entry.Weight >= Weight.News, 0, to);

    /// <summary>The same, but only what never happened before counts.</summary>
    public double GetRepetition(double to) => GetLongest(entry => entry.Weight >= Weight.News && _firsts[entry.What] == entry, 0, to);

    public double GetLongestWait(string what, double to) => GetLongest(entry => entry.What == what, 0, to);

    public int CountEmptyVisits() => Enumerable.Range(1, _visits.Count)
        .Count(visit => !_entries.Exists(entry => entry.Visit == visit && entry.Weight >= Weight.News));

    /// <summary>The first one counts, too.</summary>
    public int VisitCount => _visits.Count;

    /// <summary>In one visit.</summary>
    public int GetFewest(string what) => Enumerable.Range(1, _visits.Count).Min(visit => Count(what, visit));

    /// <summary>In this visit.</summary>
    public int CountNow(string what) => Count(what, _visits.Count);

    /// <summary>How many levels each visit brought, how near the next factory was after it, and the day's milestones.</summary>
    public IEnumerable<string> DescribeDays() => _entries.GroupBy(static entry => (int)entry.Day).Select(static day =>
    {
        IEnumerable<int> levels = day.GroupBy(static entry => entry.Visit, static (_, visit) => visit.Count(static entry => entry.What == "level"));
        IEnumerable<string> milestones = day.Where(static entry => entry.Weight == Weight.Milestone).Select(static entry => entry.What);
        IEnumerable<string> bars = day.Select(static entry => entry.What).Where(static what => what.StartsWith(Bar)).Select(static what => what[Bar.Length..]);
        return $"day {day.Key,2}: {string.Join(' ', levels)} levels; next factory {string.Join(' ', bars)}; {string.Join(", ", milestones)}";
    });

    public IEnumerable<string> DescribeFirsts() => _firsts.Values.Where(static entry => entry.Weight >= Weight.News)
        .Select(static entry => $"day {entry.Day,5:0.0}, minute {entry.Played / 60,6:0.0}: {entry.What}");

    public void Save(string file) => File.WriteAllText(file, JsonSerializer.Serialize(new Kept(Played, _away, _visits, _entries, Complaints, Pages)));

    /// <summary>Goes on where it was saved.</summary>
    public void Load(string file)
    {
        Kept kept = JsonSerializer.Deserialize<Kept>(File.ReadAllText(file))!;
        (Played, _away, _page) = (kept.Played, kept.Away, kept.Played);
        _visits.Clear();
        _visits.AddRange(kept.Visits);
        kept.Entries.ForEach(Add);
        Complaints.AddRange(kept.Complaints);
        Pages.AddRange(kept.Pages);
    }

    private void Add(Entry entry)
    {
        _entries.Add(entry);
        _firsts.TryAdd(entry.What, entry);
    }

    private int Count(string what, int visit) => _entries.Count(entry => entry.Visit == visit && entry.What == what);

    private double GetLongest(Func<Entry, bool> counts, double from, double to)
    {
        double[] times = [from, .. _entries.Where(counts).Select(static entry => entry.Played).Concat(_visits)
            .Where(time => time > from && time < to).Order(), Math.Min(to, Played)];
        return times.Zip(times.Skip(1), static (a, b) => b - a).Max();
    }

    private sealed record Kept(double Played, double Away, List<double> Visits, List<Entry> Entries, List<string> Complaints, List<string> Pages);

    private sealed record Entry(double Played, double Day, int Visit, string What, Weight Weight);
}
