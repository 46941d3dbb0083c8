using Engine;
using KZRA.Core.MVC;
using OstrelExtra;

/// <summary>What the player of a live event looks at while digging: the next prize, and how long there is to reach it.</summary>
public sealed class EventGoalView : View<WorldGameEvent>
{
    private const float Interval = 1;

    /// <summary>Of those reached since the player was last here, so many are told one by one.</summary>
    private const int MostNews = 3;

    /// <summary>Called when a prize is reached, as soon as the player can see it.</summary>
    public DesignerEvent onReached = new();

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

    /// <summary>Shows the prizes that were reached and not told yet.</summary>
    public void TellReached()
    {
        WorldGameEvent live = Data!;
        int reached = live.CurrMileIndex;
        for (int i = Math.Max(live.MilesTold, reached - MostNews); i < reached; i++)
        {
            EventPreviewReward prize = new(live.MilestoneConfigs[i].PreviewReward);
            NotificationDrawer.Current?.Show(string.Format(T._("Creek/Prize X reached"), i + 1, prize.FullName), prize.Icon);
        }
        live.MilesTold = reached;
    }

    protected override void Follow(WorldGameEvent data)
    {
        Listen(data.OnProgressChanged, TriggerChanged_Dynamic);
        Listen(data.OnLiveDataChanged, TriggerChanged_Dynamic);
        Listen(Updater.Every(Interval), OnSecond);
    }

    private void OnSecond()
    {
        TriggerChanged_Dynamic();
        if (Data!.CurrMileIndex > Data.MilesTold && PopupQueuer.IsPlayerFree) onReached.Invoke();
    }
}
