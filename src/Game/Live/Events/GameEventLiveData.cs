using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Varrow;
using Varrow.Server;

/// <summary>What the server has said about the run of an event. Times are in seconds since 1970, by the server's clock.</summary>
public sealed class GameEventLiveData : IDataPersistent2, IUpdatee
{
    private Flags _flags;

    static GameEventLiveData() => RunReset.Register(static () => TimeOffsetWithServer = 0);

    /// <summary>By how much the server's clock is ahead of the game's.</summary>
    public static double TimeOffsetWithServer { get; private set; }

    /// <summary>The clock of all events.</summary>
    public static double CurrentTime => CurrentTimeRaw + TimeOffsetWithServer;

    public static double CurrentTimeRaw => GameplayStatics.CurrentTime;

    /// <summary>The server's name for the run.</summary>
    public string ID { get; private set; } = "";

    public WorldGameEvent? Event { get; private set; }

    public bool IsValid => Event != null;

    public double StartTime { get; private set; }

    public double EndTime { get; private set; }

    public double ServerJoinTime { get; private set; }

    /// <summary>Not only what was saved.</summary>
    public bool IsServerData { get; private set; }

    public bool IsAvailable => _flags.IsAvailable;

    public bool HasStarted => _flags.HasStarted;

    public bool HasEnded => _flags.HasEnded;

    public bool HasJoined => _flags.HasJoined;

    public bool HasClaimed => _flags.HasClaimed;

    /// <summary>Seconds until the start.</summary>
    public double ComingTime => Math.Max(0, StartTime - CurrentTime);

    public double RemainingTime => Math.Max(0, EndTime - CurrentTime);

    public double Duration => Math.Max(0, EndTime - StartTime);

    public bool CanUserJoin => IsValid && IsAvailable && HasStarted;

    public bool CanUserProgress => CanUserJoin && HasJoined && !HasEnded;

    public CallbackList OnAvailabilityChanged { get; set; } = new();

    public CallbackList OnStarted { get; set; } = new();

    public CallbackList OnEnded { get; set; } = new();

    public CallbackList OnJoined { get; set; } = new();

    public CallbackList OnClaimed { get; set; } = new();

    /// <summary>Any of the flags.</summary>
    public CallbackList OnStateChanged { get; set; } = new();

    /// <summary>From now on the flags follow the clock.</summary>
    public void Setup(WorldGameEvent evt)
    {
        Event = evt;
        RefreshTimes();
        Updater.Register(this);
    }

    public void TearDown()
    {
        Updater.Unregister(this);
        Event = null;
    }

    public void RefreshTimes() => Set(_flags);

    public void SetServerData(EventResponseData response)
    {
        TimeOffsetWithServer = response.CurrentTime - CurrentTimeRaw;
        (ID, IsServerData) = (response.Id, true);
        (StartTime, EndTime, ServerJoinTime) = (response.StartTime, response.EndTime, response.JoinTime);
        Set(_flags with { IsAvailable = true, HasJoined = response.Joined, HasClaimed = response.Claimed });
    }

    public void SetAvailable(bool b) => Set(_flags with { IsAvailable = b });

    public void SetJoined() => Set(_flags with { HasJoined = true });

    public void SetClaimed() => Set(_flags with { HasClaimed = true });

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

    /// <summary>Nobody hears of a change before all of it is there.</summary>
    private void Set(Flags flags)
    {
        double now = CurrentTime;
        flags = flags with { HasStarted = now >= StartTime, HasEnded = now >= EndTime };
        Flags before = _flags;
        if (flags == before) return;
        _flags = flags;
        if (flags.IsAvailable != before.IsAvailable) OnAvailabilityChanged.Invoke();
        if (flags.HasStarted && !before.HasStarted) OnStarted.Invoke();
        if (flags.HasEnded && !before.HasEnded) OnEnded.Invoke();
        if (flags.HasJoined && !before.HasJoined) OnJoined.Invoke();
        if (flags.HasClaimed && !before.HasClaimed) OnClaimed.Invoke();
        OnStateChanged.Invoke();
    }

    private readonly record struct Flags(
        bool IsAvailable, bool HasStarted = false, bool HasEnded = false, bool HasJoined = false, bool HasClaimed = false);
}
