using Engine;

namespace Varrow;

/// <summary>
/// The game's clock. Time servers set it once; from then on it runs by itself, so that nobody gains by setting the device's.
/// </summary>
public sealed class TimeController
{
    public enum State
    {
        None = 0,
        Synching = 1,
        Synced = 2,
        /// <summary>No server answered: the clock goes on from the device's.</summary>
        NotSynced = 3,
    }

    public const int TryOuts = 5;

    /// <summary>The year 2100, in seconds since 1970: whoever says that it is later is wrong.</summary>
    public const double LatestSeconds = 4_102_444_800;

    /// <summary>Seconds between two tries.</summary>
    public const float TryOutDelay = 1;

    [RunState] private static TimeController? _instance;
    [RunState] private static IReadOnlyList<ITimeServer>? _serverPool;

    private TimeController() { }

    /// <summary>Raised at the end of every attempt, whether it succeeded or not.</summary>
    public event Action<TimeController>? Changed;

    public static TimeController Instance => _instance ??= new();

    /// <summary>The servers of the content's <see cref="TimeServerAddresses"/>, unless others are given.</summary>
    public static IReadOnlyList<ITimeServer> ServerPool { get => _serverPool ??= ReadPool(); set => _serverPool = value; }

    public State CurrentState { get; private set; }

    public bool Synced => CurrentState == State.Synced;

    public TimeStamp TimeStamp { get; private set; }

    /// <summary>Seconds since the program started.</summary>
    public double CurrentLocalSeconds => FrameTime.RealSeconds;

    public double SyncedLocalSeconds => TimeStamp.SyncedLocalSeconds;

    public double SyncedServerSeconds => TimeStamp.SyncedServerSeconds;

    /// <summary>Seconds since the year 1, by the server's clock.</summary>
    public double CurrentServerSeconds => TimeStamp.GetServerSeconds(CurrentLocalSeconds);

    public double CurrentServerSecondsSinceEpoch => TimeStamp.GetServerSecondsSinceEpoch(CurrentLocalSeconds);

    /// <summary>In UTC.</summary>
    public DateTime ServerNow => GetServerTime(CurrentLocalSeconds);

    /// <summary>What the clock on the player's wall would say.</summary>
    public DateTime Now => GetLocalTime(CurrentServerSeconds);

    /// <summary>The server at an index of any size: the first follows the last.</summary>
    public static ITimeServer GetServer(int index) => ServerPool[index % ServerPool.Count];

    public DateTime GetLocalTime(double serverSeconds) => TimeStamp.GetLocalTime(serverSeconds);

    /// <summary>Counts the seconds by the clock on the player's wall.</summary>
    public double GetLocalSecondsSinceEpoch(double serverSeconds) => (GetLocalTime(serverSeconds) - TimeStamp.EpochUtc).TotalSeconds;

    public DateTime GetLocalTimeFromLocalSeconds(double localSeconds) => TimeStamp.GetLocalTimeFromLocalSeconds(localSeconds);

    public DateTime GetServerTime(double localSeconds) => TimeStamp.GetServerTime(localSeconds);

    public DateTime GetServerTimeFromServerSeconds(double serverSeconds) => TimeStamp.GetServerTimeFromServerSeconds(serverSeconds);

    /// <summary>Asks the servers, unless that goes on already. The clock keeps its time until then.</summary>
    public void Synchronize()
    {
        if (CurrentState != State.Synching) DoSyncServerTime().Forget();
    }

    /// <summary>Where nobody has asked a server, as in a scene that is opened alone, the device's own clock must do for now.</summary>
    public void EnsureTime()
    {
        if (CurrentState != State.None) return;
        CurrentState = State.NotSynced;
        TimeStamp = new(WallClock.UtcNow, WallClock.Now, CurrentLocalSeconds);
    }

    /// <summary>Asks for the time once more, if the last attempt failed.</summary>
    public void OptionalSynchronize()
    {
        if (CurrentState == State.NotSynced) Synchronize();
    }

    /// <summary>For developers: lets time pass, for everything that goes by this clock or the device's.</summary>
    public void Test_Skip(double seconds)
    {
        WallClock.UtcNow = WallClock.UtcNow.AddSeconds(seconds);
        TimeStamp = new(ServerNow.AddSeconds(seconds), WallClock.Now, CurrentLocalSeconds);
    }

    public void Log() => Logger._Log<TimeController>("{0} {1} {2}", CurrentState, WallClock.UtcNow, ServerNow);

    private static List<ITimeServer> ReadPool()
    {
        TimeServerAddresses addresses = Assets.Find<TimeServerAddresses>("time-servers") ?? new();
        return [new AdhocTimeServer(addresses.endPoint), .. addresses.ntpServers.Select(host => new NtpTimeServer(host))];
    }

    private async Task DoSyncServerTime()
    {
        CurrentState = State.Synching;
        DateTime? answer = null;
        for (int i = 0; i < TryOuts && answer == null; i++)
        {
            answer = await Ask(i);
            if (answer != null) continue;
            Logger.Error<TimeController>("Cannot get server time");
            await MainThread.RealSeconds(TryOutDelay);
        }
        CurrentState = answer == null ? State.NotSynced : State.Synced;
        TimeStamp = new(answer ?? WallClock.UtcNow, WallClock.Now, CurrentLocalSeconds);
        Changed?.Invoke(this);
    }

    /// <summary>Null if the server has no time to give. Before 1970 there was none: such an answer is a clock that was never set.</summary>
    private static async Task<DateTime?> Ask(int index)
    {
        try
        {
            DateTime time = await GetServer(index).GetTimeAsync();
            return (time - TimeStamp.EpochUtc).TotalSeconds is >= 0 and <= LatestSeconds ? time : null;
        }
        catch (Exception exception)
        {
            Logger.Error<TimeController>("Error {0}", exception);
            return null;
        }
    }
}
