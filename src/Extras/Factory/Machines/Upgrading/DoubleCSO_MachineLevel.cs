using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace Brackwen.MachineFeatureV2;

/// <summary>The level of a machine's income, for other contents.</summary>
public sealed class DoubleCSO_MachineLevel : DoubleCSO
{
    [Needed] public MachineDataCSO machine = null!;

    public override double Value => Level.Value;

    protected override IEnumerable<IReactive?> LiveSources => [Level];

    private INumber Level => machine.UpgradeModule.CashIncomeUpgradable.Number_CurrentLevel;
}
