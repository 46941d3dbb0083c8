using GameFrameworkV1;

namespace OstrelExtra.Composition;

public abstract class BoolCSO : ValueCSO<bool>, IBool
{
    public override double NumberValue => Value ? 1 : 0;
}
