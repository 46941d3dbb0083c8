namespace KZRA.Core;

/// <summary>Follows a number that comes and goes by fits and starts, without leaping itself: it shows about the last half minute.</summary>
public struct SteadyNumber(double start)
{
    private const double SmoothingSeconds = 9;

    private double _rough = start;

    public double Value { get; private set; } = start;

    /// <param name="number">What it was for so many seconds.</param>
    public void Follow(double number, double seconds)
    {
        // Twice in a row, or each start and end would be seen.
        double weight = seconds / (seconds + SmoothingSeconds);
        _rough += (number - _rough) * weight;
        Value += (_rough - Value) * weight;
    }
}
