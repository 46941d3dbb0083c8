namespace OstrelExtra.Times;

/// <summary>Windows of time that come again and again, such as an hour every day.</summary>
public sealed class TimeIntervalPicker
{
    /// <summary>Says from where to where <see cref="interval"/> counts.</summary>
    public IntervalModes mode;

    /// <summary>When the first window opens.</summary>
    public TimePicker startFrom = new();

    /// <summary>The time from one window to the next.</summary>
    public TimeOffset interval;

    /// <summary>How long a window is open.</summary>
    public TimeOffset duration;

    public enum IntervalModes
    {
        StartToStart = 0,
        EndToStart = 1,
        StartToEnd = 2,
        EndToEnd = 3,
    }

    /// <summary>From the start of a window to that of the next.</summary>
    private TimeOffset Step => mode switch
    {
        IntervalModes.EndToStart => interval + duration,
        IntervalModes.StartToEnd => interval - duration,
        _ => interval,
    };

    /// <summary>The window that is open at a moment in UTC.</summary>
    public bool IsInAnyInterval(DateTime t, out IntervalValue iv)
    {
        iv = default;
        (TimeSpan shortest, TimeSpan longest) = Step.GetTimeSpans();
        TimeSpan passed = t - startFrom.GetDateTime();
        if (passed < TimeSpan.Zero || shortest <= TimeSpan.Zero) return false;
        int last = (int)Math.Ceiling(passed / shortest);
        for (int index = (int)(passed / longest); index <= last; index++)
        {
            iv = GetInterval(index);
            if (iv.Contains(t)) return true;
            if (iv.Start > t) break;
        }
        iv = default;
        return false;
    }

    public IntervalValue GetInterval(int index)
    {
        DateTime start = startFrom.GetDateTime() + Step * index;
        return new(index, start, start + duration);
    }

    public readonly record struct IntervalValue(int Index, DateTime Start, DateTime End)
    {
        public bool Contains(DateTime t) => Start <= t && t <= End;
    }
}
