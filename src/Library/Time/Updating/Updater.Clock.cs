using KZRA.Core.CallbackLists;

namespace OstrelExtra;

public sealed partial class Updater
{
    /// <summary>Runs while somebody listens.</summary>
    private sealed class Clock(float seconds, bool realtime) : CallbackList, IIntervalUpdatee
    {
        protected override void OnFirstAdded() => RegisterInterval(this, seconds, realtime: realtime);

        protected override void OnLastRemoved() => UnregisterInterval(this);

        void IIntervalUpdatee.DoUpdateInterval(IntervalUpdate entry) => Invoke();
    }
}
