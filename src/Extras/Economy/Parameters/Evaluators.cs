using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>A sum that is 1 while there is nothing to add.</summary>
public sealed class SumStackEvaluator(string name = "") : SumEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last) => members.Count == 0 ? 1 : base.Evaluate(members, last);
}

/// <summary>The sum of 1 divided by each.</summary>
public sealed class SumInversedEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM_INVERSED");

    protected override double Evaluate(List<IParameter> members, double last) => members.SumInversed();
}

/// <param name="defaultValue">The result while there are no members.</param>
public sealed class MinEvaluator(string name, double defaultValue) : AbstractEvaluator(name)
{
    public MinEvaluator(string name = "") : this(name, double.MaxValue) { }

    public override string LongDescription => Describe("MIN");

    protected override double Evaluate(List<IParameter> members, double last) =>
        members.Count == 0 ? defaultValue : members.Combine(double.MaxValue, static (least, value) => value < least ? value : least);
}

/// <summary>One of two parameters: the first while the condition is above 0.</summary>
public sealed class TernaryEvaluator(string name) : NamedParameter(name)
{
    private const float Threshold = 1e-5f;

    private IParameter? _condition, _a, _b;

    public TernaryEvaluator(string name, IParameter condition, IParameter a, IParameter b) : this(name) =>
        (Condition, A, B) = (condition, a, b);

    /// <summary>Exchanging it tells nobody, as with the two others.</summary>
    public IParameter? Condition { get => _condition; set => Follow(ref _condition, value); }

    public IParameter? A { get => _a; set => Follow(ref _a, value); }

    public IParameter? B { get => _b; set => Follow(ref _b, value); }

    /// <summary>The value of the chosen parameter; setting it is an error.</summary>
    public override double Value
    {
        get => (_condition!.Value > Threshold ? _a! : _b!).Value;
        set => Log.Error($"{Name}: setter is not allowed");
    }

    public override string Description =>
        $"{Name} ({GetType().FullName}, Condition = {Condition?.Name}, A={A?.Name}, B={B?.Name})";
}

public sealed class PowEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => Math.Pow(a, b);
}

public sealed class AverageEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last) => members.Count == 0 ? 0 : members.Sum() / members.Count;
}
