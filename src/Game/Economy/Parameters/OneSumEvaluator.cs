namespace Varrow.Idle;

/// <summary>A sum that begins with a constant, such as a multiplier of 1 to which boosts are added.</summary>
public sealed class OneSumEvaluator : SumEvaluator
{
    private readonly Parameter oneParam = new("Constant", 1);

    public OneSumEvaluator(string name = "") : base(name) => Add(oneParam);

    public OneSumEvaluator(double value) : this() => ConstValue = value;

    public double ConstValue { get => oneParam.Value; set => oneParam.Value = value; }
}
