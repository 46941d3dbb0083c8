using Engine;
using OstrelExtra;

/// <summary>What features want to show as soon as the game scene is there: the most important first.</summary>
public sealed class GlobalPrioritizedActionQueue : IIntervalUpdatee
{
    private const float Interval = 0.25f;

    private readonly List<Entry> _entries = [];
    private int _startFrame;
    private bool _isRunning;

    private GlobalPrioritizedActionQueue() { }

    /// <summary>The queue for popups that open by themselves.</summary>
    [field: RunState] public static GlobalPrioritizedActionQueue OfferPopupTrigger { get; private set; } = new();

    public void Queue(Entry entry)
    {
        _entries.Add(entry);
        Logger.Log<GlobalPrioritizedActionQueue>("Add {0} at {1:HH:mm:ss}", entry.Context, WallClock.Now);
        if (_isRunning) return;
        (_isRunning, _startFrame) = (true, FrameTime.Frame);
        Updater.RegisterInterval(this, Interval);
    }

    /// <summary>Forgets all actions that still wait.</summary>
    public void RejectAll() => _entries.Clear();

    void IIntervalUpdatee.DoUpdateInterval(Updater.IntervalUpdate entry)
    {
        if (!GameplayStatics.IsGameplayRootObjectsReady || FrameTime.Frame == _startFrame || FrameTime.Step == 0) return;
        // Actions can queue others, which wait for the next time, and reject those that wait.
        foreach (Entry next in _entries.OrderByDescending(static waiting => waiting.Priority).ToArray())
        {
            if (next.ShouldTrigger?.Invoke() == false || !_entries.Remove(next)) continue;
            Logger.Log<GlobalPrioritizedActionQueue>(next.Context);
            next.Action?.Invoke();
        }
        if (_entries.Count > 0) return;
        _isRunning = false;
        entry.MarkRemove();
    }

    /// <param name="Priority">Higher ones come first.</param>
    /// <param name="ShouldTrigger">Asked until it agrees; always, if left out.</param>
    /// <param name="Context">For the log.</param>
    public sealed record Entry(Action? Action, int Priority, Func<bool>? ShouldTrigger = null, string Context = "");
}
