using OstrelExtra;

namespace Brackwen.Updating;

/// <summary>The members of a phase, and what has passed since they were last updated.</summary>
internal sealed class PhaseMembers(UpdatePhase phase)
{
    private float _secondAccumulated, _framesAccumulated;

    public UpdatePhase Phase => phase;

    public UpdateMembers<IUpdatable> Members { get; } = new();

    /// <summary>Adds the time of a frame.</summary>
    /// <param name="count">How many intervals are over with it; what is left of the time counts for the next one.</param>
    /// <returns>False if none is.</returns>
    public bool Accumulate(float seconds, out int count, out float secondsUsed, out float framesUsed)
    {
        _secondAccumulated += seconds;
        _framesAccumulated++;
        (count, secondsUsed, framesUsed) = (1, _secondAccumulated, _framesAccumulated);
        if (phase.intervalType == UpdatePhase.IntervalType.Frames) count = (int)(_framesAccumulated / Math.Max(1, phase.intervalFrames));
        else if (phase.intervalSecond > 0)
        {
            count = (int)(_secondAccumulated / phase.intervalSecond);
            secondsUsed = phase.intervalSecond * count;
        }
        if (count == 0) return false;
        _secondAccumulated -= secondsUsed;
        _framesAccumulated = 0;
        return true;
    }
}
