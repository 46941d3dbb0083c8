using GameFrameworkV1;

namespace OstrelExtra.Composition;

public abstract class StringCSO : ValueCSO<string?>, IString
{
    public override double NumberValue => string.IsNullOrEmpty(Value) ? 0 : 1;
}
