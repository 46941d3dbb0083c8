namespace Varrow;

/// <summary>
/// One moment on three clocks: the time servers', the device's and the seconds since the program started. From the last,
/// which nobody can set, it reckons the other two.
/// </summary>
public readonly struct TimeStamp(DateTime serverTime, DateTime localTime, double localSeconds)
{
    public static readonly DateTime EpochUtc = DateTime.UnixEpoch;

    public double SyncedLocalSeconds { get; } = localSeconds;

    /// <summary>Since the year 1.</summary>
    public double SyncedServerSeconds { get; } = TimeUtils.TicksToSeconds(serverTime.Ticks);

    public DateTime SyncedServerTime { get; } = serverTime;

    public DateTime SyncedLocalTime { get; } = localTime;

    public double GetServerSeconds(double localSeconds) => localSeconds - SyncedLocalSeconds + SyncedServerSeconds;

    public double GetServerSecondsSinceEpoch(double localSeconds) =>
        localSeconds - SyncedLocalSeconds + (SyncedServerTime - EpochUtc).TotalSeconds;

    public double GetLocalSeconds(double serverSeconds) => serverSeconds - SyncedServerSeconds + SyncedLocalSeconds;

    public DateTime GetServerTime(double localSeconds) => SyncedServerTime + TimeUtils.ToMilliseconds(localSeconds - SyncedLocalSeconds);

    public DateTime GetServerTimeFromServerSeconds(double serverSeconds) =>
        SyncedServerTime + TimeUtils.ToMilliseconds(serverSeconds - SyncedServerSeconds);

    public DateTime GetLocalTime(double serverSeconds) => SyncedLocalTime + TimeUtils.ToMilliseconds(serverSeconds - SyncedServerSeconds);

    public DateTime GetLocalTimeFromLocalSeconds(double localSeconds) =>
        SyncedLocalTime + TimeUtils.ToMilliseconds(localSeconds - SyncedLocalSeconds);
}
