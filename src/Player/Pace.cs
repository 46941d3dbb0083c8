using Engine;

namespace Player;

/// <summary>Where pictures take long, those who only stand there take turns in moving, before there are fewer pictures.</summary>
internal sealed class Pace
{
    /// <summary>
    /// Seconds that a picture takes on average. Above the first, idlers begin to take turns; below the second, all move again. Turns save less than
    /// the difference, so the two states don't follow each other without end.
    /// </summary>
    private const double Slow = 0.01, Quick = 0.0085;

    /// <summary>How many of the last pictures make the average.</summary>
    private const int Remembered = 60;

    private double _average;

    /// <param name="seconds">What a frame took.</param>
    public void Add(double seconds)
    {
        _average += (Math.Min(seconds, 0.1) - _average) / Remembered;
        if (_average > Slow) StateAnimator.IdlersTakeTurns = true;
        else if (_average < Quick) StateAnimator.IdlersTakeTurns = false;
    }
}
