/// <summary>Writes the seconds of the game's clock.</summary>
public static class GameTime
{
    public static bool IsTimeReady => true;

    public static string FormatTimeUTC(double second, string format) => TimeUtils.SecondsToDateTimeUtc(second).ToString(format);

    /// <param name="envTick">The milliseconds of the computer's clock; now, if left out.</param>
    public static string FormatPreciseDebugTime(double time, int? envTick = null) =>
        $"{FormatTimeUTC(time, "yyyy/MM/dd HH:mm:ss")} ({time:0.##}s) ({envTick ?? Environment.TickCount})";

    public static string FormatTimeSpan(double second, string format) =>
        second >= TimeSpan.MaxValue.TotalSeconds ? $"{second}s" : TimeSpan.FromSeconds(second).ToString(format);
}
