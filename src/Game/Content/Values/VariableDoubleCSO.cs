using Engine;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public class VariableDoubleCSO : DoubleCSO
{
    public override double Value => 0;

    /// <summary>Tells everyone, also when the value is the same.</summary>
    public void SetCurrentValue(double value) { }
}
