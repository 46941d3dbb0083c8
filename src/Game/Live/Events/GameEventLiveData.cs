using Engine;
using KZRA.Core.CallbackLists;

/// <summary>What the server has said about the event that runs.</summary>
[DeclaredOnly]
public sealed class GameEventLiveData
{
    /// <summary>The clock of all events: seconds since 1970, as the server counts them.</summary>
    public static double CurrentTime => 0;

    /// <summary>The server's name for this run of the event.</summary>
    public string ID => "";

    public WorldGameEvent? Event => null;

    public bool IsValid => false;

    public double StartTime => 0;

    public double EndTime => 0;

    /// <summary>-1 if the server knows nothing.</summary>
    public double ServerJoinTime => 0;

    /// <summary>Not only what was saved.</summary>
    public bool IsServerData => false;

    public bool IsAvailable => false;

    public bool HasStarted => false;

    public bool HasEnded => false;

    public bool HasJoined => false;

    public bool HasClaimed => false;

    /// <summary>Seconds until the start.</summary>
    public double ComingTime => 0;

    public double RemainingTime => 0;

    public double Duration => 0;

    public bool CanUserJoin => false;

    public bool CanUserProgress => false;

    public CallbackList OnAvailabilityChanged { get; set; } = new();

    public CallbackList OnStarted { get; set; } = new();

    public CallbackList OnEnded { get; set; } = new();

    public CallbackList OnJoined { get; set; } = new();

    public CallbackList OnClaimed { get; set; } = new();

    /// <summary>Any of the flags.</summary>
    public CallbackList OnStateChanged { get; set; } = new();
}
