namespace Varrow.Idle;

/// <summary>A value from some level on, until the next step.</summary>
public sealed class StepFormula : AbstractFormula
{
    /// <summary>In any order. Of two for the same level the later one counts.</summary>
    public List<Step> steps = [];

    public EvaluationMode evaluationMode;

    private Step[]? _orderedSteps;

    public enum EvaluationMode
    {
        /// <summary>The value of the level alone.</summary>
        Single = 0,

        /// <summary>The values of all levels from 0 on, added up.</summary>
        Sum = 1,

        /// <summary>The values of all levels from 0 on, multiplied.</summary>
        Product = 2,
    }

    public IReadOnlyList<Step> OrderedSteps => _orderedSteps ??= [.. steps.OrderBy(static step => step.level)];

    public override double Evaluate(int n) => evaluationMode switch
    {
        EvaluationMode.Single => GetStep(n)?.value ?? 0,
        EvaluationMode.Sum => GetSum(0, n),
        EvaluationMode.Product => GetProduct(0, n),
        _ => 0,
    };

    public override double AggregatedValue(int n0, int count) =>
        evaluationMode == EvaluationMode.Single ? GetSum(n0, n0 + count - 1) : base.AggregatedValue(n0, count);

    /// <summary>The one that holds at a level; null before the first.</summary>
    public Step? GetStep(int n)
    {
        int next = 0;
        while (next < OrderedSteps.Count && OrderedSteps[next].level <= n) next++;
        return next == 0 ? null : OrderedSteps[next - 1];
    }

    /// <summary>The values of all levels of a range, with its ends.</summary>
    public double GetSum(int from, int to)
    {
        double sum = 0;
        foreach ((Step step, int levels) in Runs(from, to)) sum += step.value * levels;
        return sum;
    }

    /// <inheritdoc cref="GetSum"/>
    public double GetProduct(int from, int to)
    {
        double product = 1;
        foreach ((Step step, int levels) in Runs(from, to)) product *= Math.Pow(step.value, levels);
        return product;
    }

    /// <summary>For how many levels of the range each step holds.</summary>
    private IEnumerable<(Step Step, int Levels)> Runs(int from, int to)
    {
        for (int i = 0; i < OrderedSteps.Count; i++)
        {
            int first = Math.Max(from, OrderedSteps[i].level);
            int last = i + 1 < OrderedSteps.Count ? Math.Min(to, OrderedSteps[i + 1].level - 1) : to;
            if (last >= first) yield return (OrderedSteps[i], last - first + 1);
        }
    }

    public sealed class Step
    {
        public int level;
        public double value;
    }
}
