namespace Varrow.Idle;

/// <summary>A parameter made of two others. It reckons at every reading.</summary>
public abstract class TwoParamsEvaluator : NamedParameter
{
    private IParameter? _a, _b;

    protected TwoParamsEvaluator(string name, IParameter a, IParameter b) : base(name) => (A, B) = (a, b);

    /// <summary>Exchanging it tells nobody, as with the other one.</summary>
    public IParameter A { get => _a!; set => Follow(ref _a, value); }

    public IParameter B { get => _b!; set => Follow(ref _b, value); }

    /// <summary>It cannot be set.</summary>
    public override double Value { get => Evaluate(A.Value, B.Value); set { } }

    public override string Description => $"{Name} ({GetType().FullName}, A={A.Name}, B={B.Name})";

    protected abstract double Evaluate(double a, double b);
}

public sealed class SubtractEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => a - b;
}

public sealed class DivEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => a / b;
}

public sealed class PowEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => Math.Pow(a, b);
}
