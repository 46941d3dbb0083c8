using Engine;

namespace OstrelExtra;

public static partial class TimeManager
{
    /// <summary>One wish for another speed.</summary>
    public sealed class TimeEntry(object? identifier, float multiplier, float duration, bool realtime, bool overrideMult)
    {
        public readonly object? identifier = identifier;
        public readonly float multiplier = multiplier;

        /// <summary>Seconds; −1 if the entry stays until someone removes it.</summary>
        public readonly float duration = duration;
        public readonly bool realtime = realtime;
        public readonly bool overrideMult = overrideMult;

        internal Action? onRemove;

        internal Routine? Ending { get; set; }

        /// <summary>Calls back once, when the entry goes.</summary>
        /// <param name="append">Beside the callbacks set before, not in their place.</param>
        public TimeEntry OnRemove(Action callback, bool append = false)
        {
            onRemove = append ? onRemove + callback : callback;
            return this;
        }
    }
}
