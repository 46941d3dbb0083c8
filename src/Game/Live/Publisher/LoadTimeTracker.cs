/*
 * Stamps each step of the start with the current UTC time and measures the seconds since a step
 * before it. The Track methods are meant to run in the order in which they stand, because each
 * duration reads a time that an earlier call has set. The request for configuration info may be
 * left out; later steps check for that. EventData.LoadTime finally reads it all into one event.
 */
using Engine;

namespace Selvane.Sdk;

/// <summary>How long the steps of the start take, in seconds. What has not happened has the smallest time.</summary>
public sealed class LoadTimeTracker
{
    public DateTime SelvaneSdkRootInitTime { get; private set; }

    public DateTime ConfigInfoRequestTime { get; private set; }

    public float ConfigInfoRequestDuration { get; private set; }

    public DateTime ConfigInfoReceivedTime { get; private set; }

    public float ConfigInfoReceivedDuration { get; private set; }

    public DateTime ConfigRequestTime { get; private set; }

    public float ConfigRequestDuration { get; private set; }

    public DateTime ConfigReceivedTime { get; private set; }

    public float ConfigReceivedDuration { get; private set; }

    public DateTime GameStartTime { get; private set; }

    public float GameStartDuration { get; private set; }

    /// <summary>
    /// Starts the measuring; TrackConfigInfoRequest counts from here, and without this call it
    /// would count from the year 1.
    /// </summary>
    public void TrackSelvaneSdkRootInitTime() => SelvaneSdkRootInitTime = WallClock.UtcNow;

    public void TrackConfigInfoRequest()
    {
        ConfigInfoRequestTime = WallClock.UtcNow;
        ConfigInfoRequestDuration = Seconds(SelvaneSdkRootInitTime, ConfigInfoRequestTime);
    }

    public void TrackConfigInfoReceived()
    {
        ConfigInfoReceivedTime = WallClock.UtcNow;
        ConfigInfoReceivedDuration = Seconds(ConfigInfoRequestTime, ConfigInfoReceivedTime);
    }

    public void TrackConfigRequest()
    {
        ConfigRequestTime = WallClock.UtcNow;
        // Without an answer about the configuration info there is nothing to count from, so the
        // duration stays 0.
        if (ConfigInfoReceivedTime != default) ConfigRequestDuration = Seconds(ConfigInfoReceivedTime, ConfigRequestTime);
    }

    public void TrackConfigReceived()
    {
        ConfigReceivedTime = WallClock.UtcNow;
        ConfigReceivedDuration = Seconds(ConfigRequestTime, ConfigReceivedTime);
    }

    /// <summary>Notes that the player can play now.</summary>
    public void TrackGameStart()
    {
        GameStartTime = WallClock.UtcNow;
        // Counts from the latest step that happened: the configuration's arrival, else the info's
        // arrival, else the request. With the configuration received at 12:00:05 and play at
        // 12:00:08, the duration is 3.
        DateTime before = ConfigReceivedTime != default ? ConfigReceivedTime
            : ConfigInfoReceivedTime != default ? ConfigInfoReceivedTime : ConfigRequestTime;
        GameStartDuration = Seconds(before, GameStartTime);
    }

    /// <summary>
    /// Negative if to lies before from.
    /// </summary>
    private static float Seconds(DateTime from, DateTime to) => (float)(to - from).TotalSeconds;
}
