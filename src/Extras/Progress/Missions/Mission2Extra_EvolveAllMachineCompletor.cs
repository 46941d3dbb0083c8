using Brackwen.MachineFeatureV2;

/// <summary>Completes missions about evolving when no machine can evolve any further.</summary>
public sealed class Mission2Extra_EvolveAllMachineCompletor : Mission2Extra
{
    private readonly Listening _toMachines = new();
    private IReadOnlyList<MachineDataCSO> _machines = [];

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Mission.Set.OnMissionListChanged, TryCompleteAll);
        Listen(World.OnPrestiged, Follow);
        Follow();
        EndWith(_toMachines.End);
        TryCompleteAll();
    }

    private void Follow()
    {
        _toMachines.End();
        _machines = [.. World.ContentReferencing.MachineSystem.GetMainMachines_OfCurrentPrestige().Cast<MachineDataCSO>()];
        foreach (MachineDataCSO machine in _machines) _toMachines.Begin(machine.UpgradeModule.MachineEvolveObject.OnEvolved, TryCompleteAll);
    }

    private void TryCompleteAll()
    {
        if (Mission.Operator is not Mission2OperatorAllMachine { Type: Mission2OperatorAllMachine.Types.Evolve }) return;
        if (!_machines.Any(static machine => machine.UnlockModule.IsUnlocked.Value && machine.UpgradeModule.MachineEvolveObject.HasNextEvolve))
            Mission.CompleteAll();
    }
}
