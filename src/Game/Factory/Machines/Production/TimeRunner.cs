namespace Brackwen.MachineFeatureV2.CustomTimeline;

/// <summary>How far something has come that takes a while.</summary>
public sealed class TimeRunner
{
    private float _time, _duration;

    /// <summary>How much of the time is over, from 0 to 1.</summary>
    public float NormalizedTime => _duration > 0 ? Math.Clamp(_time / _duration, 0, 1) : 0;

    public bool IsRunning { get; private set; }

    /// <summary>How long ago the end was reached.</summary>
    public float Overtime => Math.Max(_time - _duration, 0);

    public void Run(float duration, float startTime = 0)
    {
        if (duration <= 0)
        {
            Logger.Error<TimeRunner>("Duration must be greater than 0");
            return;
        }
        (_time, _duration, IsRunning) = (startTime, duration, true);
    }

    public void Update(float deltaTime)
    {
        if (IsRunning) _time += deltaTime;
    }

    /// <summary>Sets the duration of the whole work. What is done stays done.</summary>
    public void SetDuration(float duration)
    {
        if (IsRunning && _duration > 0) _time *= duration / _duration;
        _duration = duration;
    }

    public void CancelRun() => IsRunning = false;
}
