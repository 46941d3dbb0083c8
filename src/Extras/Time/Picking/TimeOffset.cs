namespace OstrelExtra.Times;

/// <summary>A time by the calendar, in which months and years have the length that they happen to have.</summary>
public record struct TimeOffset
{
    public int year, month, day, hour, minute, second;

    /// <summary>The offset several times over.</summary>
    public static TimeOffset operator *(TimeOffset o, int i) => new()
    {
        year = o.year * i, month = o.month * i, day = o.day * i, hour = o.hour * i, minute = o.minute * i, second = o.second * i,
    };

    public static TimeOffset operator +(TimeOffset a, TimeOffset b) => new()
    {
        year = a.year + b.year, month = a.month + b.month, day = a.day + b.day,
        hour = a.hour + b.hour, minute = a.minute + b.minute, second = a.second + b.second,
    };

    public static TimeOffset operator -(TimeOffset a, TimeOffset b) => a + b * -1;

    public static DateTime operator +(DateTime t, TimeOffset o) =>
        t.AddYears(o.year).AddMonths(o.month).AddDays(o.day).AddHours(o.hour).AddMinutes(o.minute).AddSeconds(o.second);

    /// <summary>The least and the most time that it can mean.</summary>
    public readonly (TimeSpan Shortest, TimeSpan Longest) GetTimeSpans() =>
        (new(year * 365 + month * 28 + day, hour, minute, second), new(year * 366 + month * 31 + day, hour, minute, second));
}
