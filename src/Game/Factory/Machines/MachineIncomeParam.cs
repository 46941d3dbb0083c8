using Brackwen.MachineFeatureV2;
using Engine;

namespace OstrelExtra.Composition;

/// <summary>Makes a machine earn more by a value that has levels.</summary>
[DeclaredOnly]
public sealed class MachineIncomeParam : ComposedSO
{
    public IMachineData_2025? Machine => null;
}
