using Brackwen.MachineFeatureV2;

namespace OstrelExtra.Composition;

/// <summary>All machines of the world have their last look.</summary>
public sealed class MachinesHaveEvolvedCSO : ACheckedConditionCSO
{
    protected override IEnumerable<IReactive?> LiveSources => Machines.Select(static machine => machine.Number_CurrentEvolveIndex);

    private IEnumerable<MachineEvolveObject> Machines =>
        World.ContentReferencing.MachineSystem.AllMachines.Select(static machine => machine.UpgradeModule.MachineEvolveObject);

    protected override bool CalculateCondition() => !Machines.Any(static machine => machine.HasNextEvolve);
}
