using Engine;

namespace OstrelExtra.Composition;

[DeclaredOnly]
public class VariableBoolCSO : BoolCSO
{
    public override bool Value => false;

    /// <summary>Tells everyone, also when the value is the same.</summary>
    public void SetCurrentValue(bool value) { }
}
