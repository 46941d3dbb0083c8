using OstrelExtra.Composition;

namespace GameFrameworkV1.Compositions.Values;

/// <summary>Begins anew with every start of the game.</summary>
public sealed class VariableBoolCSO_Saveless : VariableBoolCSO
{
    protected override bool DoHasPersistentData => false;
}
