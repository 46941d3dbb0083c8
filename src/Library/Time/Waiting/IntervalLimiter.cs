namespace Quenlatch.Core;

/// <summary>Lets one call through, then none until some time has passed. The owner says how time passes.</summary>
public sealed class IntervalLimiter
{
    private float _interval, _time;
    private bool _waiting;

    /// <param name="interval">In seconds. Without one, a call passes between two updates.</param>
    public void Setup(float interval) => _interval = interval;

    /// <summary>Whether this call passes.</summary>
    public bool ShouldContinue()
    {
        if (_waiting) return false;
        _waiting = true;
        _time = 0;
        return true;
    }

    public void Update(float deltaTime)
    {
        if (!_waiting) return;
        if (_time < _interval) _time += deltaTime;
        else _waiting = false;
    }
}
