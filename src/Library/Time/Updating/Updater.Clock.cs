using KZRA.Core.CallbackLists;

namespace OstrelExtra;

public sealed partial class Updater
{
    /// <summary>Runs while somebody listens.</summary>
    private sealed class Clock(float seconds, bool realtime) : CallbackList, IIntervalUpdatee
    {
        public override void Add(Action? callback)
        {
            if (Callbacks is not { Count: > 0 }) RegisterInterval(this, seconds, realtime: realtime);
            base.Add(callback);
        }

        public override void Remove(Action? callback)
        {
            base.Remove(callback);
            if (Callbacks!.Count == 0) UnregisterInterval(this);
        }

        void IIntervalUpdatee.DoUpdateInterval(IntervalUpdate entry) => Invoke();
    }
}
