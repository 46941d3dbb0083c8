namespace OstrelExtra;

/// <summary>Something that <see cref="Updater"/> calls while it is registered there.</summary>
public interface IUpdatee
{
    /// <param name="dt">The seconds since the last call, in the time it was registered for.</param>
    /// <param name="updateType">The one kind this call belongs to.</param>
    /// <param name="realtime">The seconds are real ones, whatever the speed of the game.</param>
    void DoUpdate(float dt, UpdateType updateType, bool realtime);
}

/// <summary>Something that <see cref="Updater"/> calls every so many seconds.</summary>
public interface IIntervalUpdatee
{
    void DoUpdateInterval(Updater.IntervalUpdate entry);
}
