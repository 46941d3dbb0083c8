using Engine;
using KZRA.Core.MVC;
using OstrelExtra;

/// <summary>What the player of a live event looks at while digging: the next prize, and how long there is to reach it.</summary>
public sealed class EventGoalView : View<WorldGameEvent>
{
    private const float Interval = 1;

    /// <summary>Called when a prize is reached.</summary>
    public DesignerEvent onReached = new();

    private int _reached;

    public bool IsRunning => Data?.LiveData is { HasStarted: true, HasEnded: false };

    /// <summary>Some prize is not reached yet.</summary>
    public bool HasGoal => Data is { IsAllMileReached: false, CurrMile: not null };

    /// <summary>The number of the next prize, counted from 1.</summary>
    public int Number => (Data?.CurrMileIndex ?? 0) + 1;

    public double Score => Data?.CashAcquired ?? 0;

    public double Required => Data?.CurrMile?.CashRequired ?? 0;

    /// <summary>How far it is from the prize before to this one, from 0 to 1.</summary>
    public float Progress => Data?.CurrMileProgress ?? 0;

    public double RemainingTime => Data?.LiveData.RemainingTime ?? 0;

    /// <summary>Says which prize was reached last.</summary>
    public void TellReached() => NotificationDrawer.Current?.Show(string.Format(T._("Creek/Prize X reached"), Data!.CurrMileIndex));

    protected override void Follow(WorldGameEvent data)
    {
        _reached = data.CurrMileIndex;
        Listen(data.OnMilestoneChanged, () => OnMilestoneChanged(data));
        Listen(data.OnProgressChanged, TriggerChanged_Dynamic);
        Listen(data.OnLiveDataChanged, TriggerChanged_Dynamic);
        Listen(Updater.Every(Interval), TriggerChanged_Dynamic);
    }

    private void OnMilestoneChanged(WorldGameEvent data)
    {
        bool isMore = data.CurrMileIndex > _reached;
        _reached = data.CurrMileIndex;
        if (isMore) onReached.Invoke();
    }
}
