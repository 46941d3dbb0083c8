namespace OstrelExtra.Idle;

/// <summary>A number that changes at certain levels and stays until the next: <c>0 10; 5 20; 10 40</c>.</summary>
public sealed class StepNumber
{
    /// <summary>The steps may be written in any order.</summary>
    public List<Step> steps = [];

    /// <summary>The last one at or below a level; null if all come later.</summary>
    public Step? GetStep(int step)
    {
        Step? last = null;
        foreach (Step one in steps)
            if (one.step <= step && !(one.step < last?.step)) last = one;
        return last;
    }

    public double GetValue(int step, double defaultVal) => GetStep(step)?.value ?? defaultVal;

    public bool IsStep(int step) => steps.Exists(s => s.step == step);

    /// <summary>All numbers from one level to another together. Levels before the first step count nothing.</summary>
    /// <param name="atStepsOnly">Each number counts once, at the level where it begins.</param>
    public double GetSum(int from, int to, bool atStepsOnly)
    {
        double sum = 0;
        foreach ((double value, int times) in Pieces(from, to, atStepsOnly)) sum += value * times;
        return sum;
    }

    /// <summary>All values multiplied.</summary>
    /// <inheritdoc cref="GetSum"/>
    public double GetProduct(int from, int to, bool atStepsOnly)
    {
        double product = 1;
        foreach ((double value, int times) in Pieces(from, to, atStepsOnly)) product *= Math.Pow(value, times);
        return product;
    }

    private IEnumerable<(double Value, int Times)> Pieces(int from, int to, bool atStepsOnly)
    {
        Step[] sorted = [.. steps.OrderBy(static step => step.step)];
        for (int i = 0; i < sorted.Length; i++)
        {
            int start = sorted[i].step, end = i + 1 < sorted.Length ? Math.Min(sorted[i + 1].step - 1, to) : to;
            if (!atStepsOnly && Math.Max(start, from) <= end) yield return (sorted[i].value, end - Math.Max(start, from) + 1);
            else if (atStepsOnly && start >= from && start <= to) yield return (sorted[i].value, 1);
        }
    }

    public sealed class Step
    {
        /// <summary>The level at which the value begins.</summary>
        public int step;

        public double value;
    }
}
