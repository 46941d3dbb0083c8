public static partial class TimeUtils
{
    private const string FullFormat = "HH:mm:ss dd/MM/yyyy";

    /// <summary>Minutes and seconds, with hours in front if there are any. Whole days do not show.</summary>
    public static string FormatTimeSpan(double seconds)
    {
        TimeSpan span = new(SecondsToTicks(seconds));
        return span.Hours <= 0 ? $"{span.Minutes:00}:{span.Seconds:00}" : $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}";
    }

    /// <summary>Hours, minutes and seconds, with days in front if there are any.</summary>
    public static string FormatFullSimple(double seconds)
    {
        TimeSpan span = ToMilliseconds(seconds);
        string time = $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}";
        return span.Days <= 0 ? time : $"{span.Days}d {time}";
    }

    /// <summary>All hours, however many, with minutes and seconds: 49:00:05.</summary>
    public static string HoursDisplayTime(double seconds)
    {
        long whole = (long)Math.Round(seconds);
        return $"{whole / 3600:00}:{whole / 60 % 60:00}:{whole % 60:00}";
    }

    /// <summary>Only the largest units that there are, such as "1d 2h". Empty for less than a second.</summary>
    public static string UnitsString(long ticks, int maxUnits = 2)
    {
        TimeSpan span = new(ticks);
        (int Count, char Unit)[] parts = [(span.Days, 'd'), (span.Hours, 'h'), (span.Minutes, 'm'), (span.Seconds, 's')];
        return string.Join(' ', parts.Where(static part => part.Count != 0).Take(maxUnits).Select(static part => $"{part.Count}{part.Unit}"));
    }

    public static string FormatFullFromEpoch(double seconds) => SecondsToDateTime(seconds).ToString(FullFormat);

    public static string FormatFullFromEpochUTC(double seconds) => SecondsToDateTimeUtc(seconds).ToString(FullFormat);
}
