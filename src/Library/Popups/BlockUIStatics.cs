using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;

/// <summary>Keeps the player from touching anything, for as long as someone asks for it.</summary>
public static class BlockUIStatics
{
    [RunState] private static readonly HashSet<object> Blockers = [], InvisibleBlockers = [];

    /// <summary>With the seconds that are left, in real time.</summary>
    [RunState] private static readonly Dictionary<object, float> TempInvisibleBlockers = [];

    private static readonly Countdown Clock = new();

    [field: RunState] public static CallbackList OnChanged { get; set; } = new();

    /// <summary>Whether anybody blocks the interface so that the player sees it.</summary>
    public static bool IsBlocking => Blockers.Count > 0;

    /// <summary>Blocked until further notice: what a finger has begun doesn't end, either.</summary>
    public static bool IsHeld => InvisibleBlockers.Count > 0;

    public static bool IsInvisibleBlocking => InvisibleBlockers.Count > 0 || TempInvisibleBlockers.Count > 0;

    /// <param name="o">Counts once, however often it asks.</param>
    public static void RegisterBlocker(object o) => Change(Blockers.Add(o));

    public static void UnregisterBlocker(object o) => Change(Blockers.Remove(o));

    public static void RegisterInvisibleBlocker(object o) => Change(InvisibleBlockers.Add(o));

    public static void UnregisterInvisibleBlocker(object o) => Change(InvisibleBlockers.Remove(o));

    /// <summary>Blocks the interface for a time. If it is blocked already, the longer time holds.</summary>
    public static void RegisterTemporaryInvisibleBlocker(object o, float seconds)
    {
        Input.IgnorePresses(seconds);
        TempInvisibleBlockers[o] = MathF.Max(TempInvisibleBlockers.GetValueOrDefault(o), seconds);
        Updater.Register(Clock, UpdateType.Normal, realtime: true);
        OnChanged.Invoke();
    }

    /// <summary>Ends the unseen blocks that hold until further notice. Those with a time go by themselves, and those that are seen stay.</summary>
    public static void ForceUnregisterAll()
    {
        InvisibleBlockers.Clear();
        OnChanged.Invoke();
    }

    private static void Change(bool hasChanged)
    {
        if (hasChanged) OnChanged.Invoke();
    }

    private static void ManagedUpdate(float dt)
    {
        int before = TempInvisibleBlockers.Count;
        foreach ((object owner, float rest) in TempInvisibleBlockers)
        {
            if (rest > dt) TempInvisibleBlockers[owner] = rest - dt;
            else TempInvisibleBlockers.Remove(owner);
        }
        if (TempInvisibleBlockers.Count == 0) Updater.Unregister(Clock, UpdateType.Normal, realtime: true);
        if (TempInvisibleBlockers.Count < before) OnChanged.Invoke();
    }

    private sealed class Countdown : IUpdatee
    {
        public void DoUpdate(float dt, UpdateType updateType, bool realtime) => ManagedUpdate(dt);
    }
}
