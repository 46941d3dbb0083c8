using Varrow.Server;

namespace GenericEvent;

/// <summary>One time that a contest is held, as the server has told of it. Times are in seconds since 1970.</summary>
/// <param name="data">Empty if the server has told nothing.</param>
public class GEventWithLeaderboard(IReadOnlyDictionary<string, object?> data)
{
    public string ID { get; } = data.GetText("event_id");

    public double StartTime { get; } = data.GetNumber("start_time");

    public double EndTime { get; } = data.GetNumber("end_time");

    /// <summary>What the places win, from the first on.</summary>
    public IReadOnlyList<LeaderboardGroupConfig> Groups { get; } = LeaderboardGroupConfig.ReadAll(data);

    /// <summary>All that matters is known. Else it neither begins nor ends.</summary>
    public bool IsValid => ID != "" && StartTime > 0 && EndTime > 0 && Groups.Count > 0;

    public bool HasStarted => IsValid && GameplayStatics.CurrentTime >= StartTime;

    public bool HasEnded => IsValid && GameplayStatics.CurrentTime >= EndTime;

    public bool IsInTime => HasStarted && !HasEnded;

    /// <summary>Seconds until the end.</summary>
    public double RemainingTime => Math.Max(0, EndTime - GameplayStatics.CurrentTime);
}
