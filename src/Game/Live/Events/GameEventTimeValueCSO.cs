using OstrelExtra;
using OstrelExtra.Composition;

/// <summary>Seconds since an event began, or until it ends.</summary>
public sealed class GameEventTimeValueCSO : DoubleCSO
{
    public enum TimerMode
    {
        Elapsed = 0,
        Remaining = 1,
    }

    /// <summary>In seconds.</summary>
    private const float Interval = 30;

    public WorldGameEvent? gameEvent;
    public TimerMode timerMode;

    public override double Value => gameEvent?.LiveData switch
    {
        null => 0,
        var live when timerMode == TimerMode.Remaining => live.RemainingTime,
        var live => Math.Max(0, GameEventLiveData.CurrentTime - live.StartTime),
    };

    public void RefreshTimer() => InvokeValueChanged();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(gameEvent?.OnLiveDataChanged, RefreshTimer);
        Listen(Updater.Every(Interval), RefreshTimer);
    }
}
