using Engine;

namespace OstrelExtra;

public sealed partial class Updater
{
    /// <summary>One member that ticks every so many seconds.</summary>
    public sealed class IntervalUpdate(IIntervalUpdatee? updatee, float interval, int count, bool realtime)
    {
        public readonly IIntervalUpdatee? updatee = updatee;
        public readonly float interval = interval;
        public readonly int count = count;
        public readonly bool realtime = realtime;

        /// <summary>How many ticks there have been.</summary>
        public int Elapsed { get; private set; }

        public bool IsMarkedRemove { get; private set; }

        /// <summary>Seconds until the next tick.</summary>
        public float Cooldown { get; private set; }

        /// <summary>No more ticks from now on.</summary>
        public void MarkRemove() => IsMarkedRemove = true;

        public bool CanContinue() => !IsMarkedRemove && (count < 0 || Elapsed < count);

        /// <summary>A long frame makes one tick, and the full interval follows. A failed tick is tried again in the next frame.</summary>
        internal void Continue(float dt)
        {
            Cooldown -= dt;
            if (Cooldown > 0) return;
            try
            {
                updatee?.DoUpdateInterval(this);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, updatee);
                return;
            }
            Elapsed++;
            Cooldown = interval;
        }
    }
}
