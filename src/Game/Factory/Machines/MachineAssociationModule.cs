using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>To whom and what a machine belongs.</summary>
public interface IMachineAssociationModule
{
    World? World { get; }
    IMachineGroupData? Group { get; }

    /// <summary>All managers who work on it, also those of its place.</summary>
    IReadOnlyList<Supervisor> Supervisors { get; }

    /// <summary>The machine's own manager.</summary>
    Supervisor? Supervisor_Production { get; }
    IMachineData_2025? Previous { get; }
    IMachineData_2025? Next { get; }

    /// <summary>Null while it stands nowhere.</summary>
    IMachineSlot? MachineSlot { get; }
    int IndexInGroup { get; }
    event Action<IMachineAssociationModule> OnGroupChanged;
    event Action<IMachineAssociationModule> OnSlotChanged;
    event Action<IMachineAssociationModule> OnSupervisorsListChanged;
    void SetNextMachine(IMachineData_2025? next);
    void SetPreviousMachine(IMachineData_2025? prev);
    void SetMachineGroup(IMachineGroupData? group, int indexInGroup);
    void SetMachineSlot(IMachineSlot? slot);
    void AddSupervisors(IEnumerable<Supervisor> supervisors);
    void RemoveSupervisors(IEnumerable<Supervisor> supervisors);
}
