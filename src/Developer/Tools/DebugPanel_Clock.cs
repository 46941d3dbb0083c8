using Varrow;

/// <summary>Lets hours and days pass at once: the player leaves the game and comes back later. Servers and events go by the same clock.</summary>
public sealed class DebugPanel_Clock : ADataProvider
{
    private const double Hour = 3600;

    public string Now => $"{TimeController.Instance.Now:ddd d MMM HH:mm}";

    public void Leave(double hours) => Pass(hours * Hour);

    public void GoToLastHourOfEvent() => GoToLast(Hour, WorldGameEvent.Main?.LiveData.RemainingTime);

    public void GoToLastHourOfSeason() => GoToLast(Hour, NewpassMainManager.Instance?.CurrentPass?.Timing.RemainingTime);

    public void GoToLastDayOfSeason() => GoToLast(24 * Hour, NewpassMainManager.Instance?.CurrentPass?.Timing.RemainingTime);

    protected override void OnUpdate() => TriggerChangedAll();

    private static void GoToLast(double seconds, double? left)
    {
        if (left > seconds) Pass(left.Value - seconds);
    }

    private static void Pass(double seconds)
    {
        LifecycleHelper.OnPaused();
        TimeController.Instance.Test_Skip(seconds);
        LifecycleHelper.OnResumed();
    }
}
