namespace OstrelExtra.Times;

/// <summary>Units of time that designers choose between.</summary>
public enum TimePeriodType
{
    Tick = 1,
    Nanosecond = 10,
    Millisecond = 20,
    Second = 30,
    Minute = 40,
    Hour = 50,
    Day = 60,
    Week = 70,
    Month = 80,
    Year = 90,
}

public static class TimePeriodUtils
{
    /// <summary>All units from the shortest to the longest.</summary>
    public static readonly IReadOnlyList<TimePeriodType> AllTypes = Enum.GetValues<TimePeriodType>();

    /// <summary>The units that a date is made of.</summary>
    public static readonly IReadOnlyList<TimePeriodType> CommonTypes =
    [
        TimePeriodType.Second, TimePeriodType.Minute, TimePeriodType.Hour, TimePeriodType.Day, TimePeriodType.Month, TimePeriodType.Year,
    ];

    /// <summary>How long one is; months have 30 days here, and years 365 and a quarter.</summary>
    public static TimeSpan ToTimeSpan(this TimePeriodType period) => period switch
    {
        TimePeriodType.Tick => new(1),
        TimePeriodType.Nanosecond => new(10),
        TimePeriodType.Millisecond => TimeSpan.FromMilliseconds(1),
        TimePeriodType.Second => TimeSpan.FromSeconds(1),
        TimePeriodType.Minute => TimeSpan.FromMinutes(1),
        TimePeriodType.Hour => TimeSpan.FromHours(1),
        TimePeriodType.Day => TimeSpan.FromDays(1),
        TimePeriodType.Week => TimeSpan.FromDays(7),
        TimePeriodType.Month => TimeSpan.FromDays(30),
        TimePeriodType.Year => TimeSpan.FromDays(365) + TimeSpan.FromHours(6),
        _ => TimeSpan.Zero,
    };

    /// <summary>Months and years go by the calendar.</summary>
    public static DateTime AddPeriod(this DateTime dt, TimePeriodType period, int amount) => period switch
    {
        TimePeriodType.Nanosecond => dt.AddTicks(amount),
        TimePeriodType.Month => dt.AddMonths(amount),
        TimePeriodType.Year => dt.AddYears(amount),
        _ => dt + period.ToTimeSpan() * amount,
    };

    public static string GetShortName(this TimePeriodType period) => period switch
    {
        TimePeriodType.Tick => "t",
        TimePeriodType.Nanosecond => "ns",
        TimePeriodType.Millisecond => "ms",
        TimePeriodType.Second => "s",
        TimePeriodType.Minute => "m",
        TimePeriodType.Hour => "h",
        TimePeriodType.Day => "D",
        TimePeriodType.Week => "W",
        TimePeriodType.Month => "M",
        TimePeriodType.Year => "Y",
        _ => "_",
    };

    /// <summary>The next longer one; itself at the end, and for a unit that is none of them.</summary>
    /// <param name="among">From the shortest to the longest; all, if left out.</param>
    public static TimePeriodType GetUpperPeriod(this TimePeriodType period, IReadOnlyList<TimePeriodType>? among = null) =>
        among?.Contains(period) == false ? period : (among ?? AllTypes).FirstOrDefault(other => other > period, period);

    /// <summary>The next shorter one; itself at the end, and for a unit that is none of them.</summary>
    /// <inheritdoc cref="GetUpperPeriod"/>
    public static TimePeriodType GetLowerPeriod(this TimePeriodType period, IReadOnlyList<TimePeriodType>? among = null) =>
        among?.Contains(period) == false ? period : (among ?? AllTypes).LastOrDefault(other => other < period, period);
}
