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

    public static string FormatFullFromEpoch(double seconds) => SecondsToDateTime(seconds).ToString(FullFormat);

    public static string FormatFullFromEpochUTC(double seconds) => SecondsToDateTimeUtc(seconds).ToString(FullFormat);
}
