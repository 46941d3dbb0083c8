using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;
using Varrow.Server;

/// <summary>What the server has said about the run of an event. Times are in seconds since 1970, by the server's clock.</summary>
public sealed class GameEventLiveData : IDataPersistent2, IUpdatee
{
    private Flags _flags;

    /// <summary>By how much the server's clock is ahead of the game's.</summary>
    [field: RunState] public static double TimeOffsetWithServer { get; private set; }

    /// <summary>The clock of all events.</summary>
    public static double CurrentTime => GameplayStatics.CurrentTime + TimeOffsetWithServer;

    /// <summary>The server's name for the run.</summary>
    public string ID { get; private set; } = "";

    public double StartTime { get; private set; }

    public double EndTime { get; private set; }

    public double ServerJoinTime { get; private set; }

    /// <summary>The data came from the server in this run, not only from the save.</summary>
    public bool IsServerData { get; private set; }

    public bool IsAvailable => _flags.IsAvailable;

    public bool HasStarted => _flags.HasStarted;

    public bool HasEnded => _flags.HasEnded;

    public bool HasJoined => _flags.HasJoined;

    public bool HasClaimed => _flags.HasClaimed;

    /// <summary>Seconds until the start.</summary>
    public double ComingTime => Math.Max(0, StartTime - CurrentTime);

    public double RemainingTime => Math.Max(0, EndTime - CurrentTime);

    public bool CanUserJoin => IsAvailable && HasStarted;

    public bool CanUserProgress => CanUserJoin && HasJoined && !HasEnded;

    /// <summary>Raised when any of the flags has changed.</summary>
    public CallbackList OnStateChanged { get; set; } = new();

    /// <summary>Looks at the clock again, which may have changed the flags.</summary>
    public void RefreshTimes() => Set(_flags);

    public void SetServerData(EventResponseData response)
    {
        TimeOffsetWithServer = response.CurrentTime - GameplayStatics.CurrentTime;
        (ID, IsServerData) = (response.Id, true);
        (StartTime, EndTime, ServerJoinTime) = (response.StartTime, response.EndTime, response.JoinTime);
        Set(_flags with { IsAvailable = true, HasJoined = response.Joined, HasClaimed = response.Claimed });
    }

    public void SetAvailable(bool b) => Set(_flags with { IsAvailable = b });

    public void SetJoined()
    {
        ServerJoinTime = CurrentTime;
        Set(_flags with { HasJoined = true });
    }

    /// <summary>Notes that the prizes are claimed: the event is over for this player.</summary>
    public void SetClaimed() => Set(_flags with { IsAvailable = false, HasClaimed = true });

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime) => RefreshTimes();

    void IDataPersistent2.SavePersistentData(PersistentData data)
    {
        data.Set("IsAvailable", IsAvailable);
        data.Set("StartTime", StartTime);
        data.Set("EndTime", EndTime);
        data.Set("HasJoined", HasJoined);
        data.Set("HasClaimed", HasClaimed);
    }

    void IDataPersistent2.LoadPersistentData(PersistentData data)
    {
        (ID, IsServerData, ServerJoinTime) = ("", false, 0);
        (StartTime, EndTime) = (data.Get<double>("StartTime"), data.Get<double>("EndTime"));
        Set(new(data.Get<bool>("IsAvailable"), HasJoined: data.Get<bool>("HasJoined"), HasClaimed: data.Get<bool>("HasClaimed")));
    }

    /// <summary>Applies all flags together, then reports a single change.</summary>
    private void Set(Flags flags)
    {
        double now = CurrentTime;
        flags = flags with { HasStarted = now >= StartTime, HasEnded = now >= EndTime };
        if (flags == _flags) return;
        _flags = flags;
        OnStateChanged.Invoke();
    }

    private readonly record struct Flags(
        bool IsAvailable, bool HasStarted = false, bool HasEnded = false, bool HasJoined = false, bool HasClaimed = false);
}
