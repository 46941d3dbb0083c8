public static partial class TimeUtils
{
    /// <summary>Seconds since 1970 stay below this, those of the older clock above.</summary>
    private const double SystemBorder = 63_000_000_000;

    public static double TicksToSeconds(long ticks) => ticks / (double)TimeSpan.TicksPerSecond;

    /// <summary>Fractions of a tick are cut off.</summary>
    public static long SecondsToTicks(double seconds) => (long)(seconds * TimeSpan.TicksPerSecond);

    public static DateTime TicksToDateTime(long ticks) => Epoch.AddTicks(ticks);

    public static DateTime SecondsToDateTime(double secons) => Epoch + ToMilliseconds(secons);

    public static DateTime SecondsToDateTimeUtc(double secons) => EpochUtc + ToMilliseconds(secons);

    public static long DateTimeToTicks(DateTime d) => d.Ticks - Epoch.Ticks;

    public static long DateTimeUTCToTicks(DateTime d) => d.Ticks - EpochUtc.Ticks;

    public static double DateTimeToSeconds(DateTime d) => TicksToSeconds(DateTimeToTicks(d));

    public static double DateTimeUTCToSeconds(DateTime d) => TicksToSeconds(DateTimeUTCToTicks(d));

    public static double Timestamp(DateTime dateTime) =>
        dateTime.Kind == DateTimeKind.Local ? DateTimeToSeconds(dateTime) : DateTimeUTCToSeconds(dateTime);

    public static double TimespanSeconds(long ticks, long lastTicks) => new TimeSpan(ticks - lastTicks).TotalSeconds;

    public static double TimespanHours(long ticks, long lastTicks) => new TimeSpan(ticks - lastTicks).TotalHours;

    public static double TimespanDays(long ticks, long lastTicks) => new TimeSpan(ticks - lastTicks).TotalDays;

    /// <summary>Back to the last whole step, such as the start of the minute.</summary>
    public static DateTime Trim(DateTime date, long roundTicks) => new(roundTicks == 0 ? 0 : date.Ticks - date.Ticks % roundTicks, date.Kind);

    /// <summary>Seconds since midnight.</summary>
    public static double DayOffset(DateTime dateTime) => dateTime.TimeOfDay.TotalSeconds;

    /// <summary>Seconds since the hour began.</summary>
    public static double HourOffset(DateTime dateTime) => DayOffset(dateTime) % 3600;

    /// <summary>Seconds since the minute began.</summary>
    public static double MinuteOffset(DateTime dateTime) => DayOffset(dateTime) % 60;

    /// <summary>Whether one counts from 1970 and the other does not.</summary>
    public static bool IsDifferentTimeSystem(double d1, double d2) => d1 < SystemBorder != d2 < SystemBorder;

    /// <summary>Keeps the distance to now.</summary>
    /// <param name="fromSystem">Now, as the clock of <paramref name="d1"/> has it.</param>
    /// <param name="toSystem">Now, as the other clock has it.</param>
    public static double ConvertTimeSystem(double d1, double fromSystem, double toSystem) => d1 - fromSystem + toSystem;

    /// <summary>Converts a saved time if it was taken from the older clock.</summary>
    /// <param name="targetTimeSystem">Now, by the clock that is wanted.</param>
    /// <param name="possibleOldTimeSystem">Now, by the clock that may have been used.</param>
    public static bool TryConvertTimeSystem(double d1, double targetTimeSystem, double possibleOldTimeSystem, out double d2)
    {
        d2 = d1;
        if (!IsDifferentTimeSystem(d1, targetTimeSystem) || IsDifferentTimeSystem(d1, possibleOldTimeSystem)) return false;
        d2 = ConvertTimeSystem(d1, possibleOldTimeSystem, targetTimeSystem);
        return true;
    }

    internal static TimeSpan ToMilliseconds(double seconds) =>
        TimeSpan.FromMilliseconds(Math.Round(seconds * 1000, MidpointRounding.AwayFromZero));
}
