using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

public sealed class MachineAssociationModuleConfig
{
    /// <summary>The manager who belongs to this machine, and comes with it. Left out, it is the one who names the machine.</summary>
    public Supervisor? supervisor_Production;
}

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
    CallbackList<IMachineAssociationModule> OnGroupChanged { get; set; }
    CallbackList<IMachineAssociationModule> OnSlotChanged { get; set; }
    CallbackList<IMachineAssociationModule> OnSupervisorsListChanged { get; set; }
    void SetNextMachine(IMachineData_2025? next);
    void SetPreviousMachine(IMachineData_2025? prev);
    void SetMachineGroup(IMachineGroupData? group, int indexInGroup);
    void SetMachineSlot(IMachineSlot? slot);
    void AddSupervisors(IEnumerable<Supervisor> supervisors);
    void RemoveSupervisors(IEnumerable<Supervisor> supervisors);
}

public sealed class MachineAssociationModule : IMachineAssociationModule, IMachineModule
{
    private readonly List<Supervisor> _supervisors = [];
    private readonly Listening _listening = new();
    private IMachineUnlockModule _unlockModule = null!;

    public CallbackList<IMachineAssociationModule> OnGroupChanged { get; set; } = new();
    public CallbackList<IMachineAssociationModule> OnSlotChanged { get; set; } = new();
    public CallbackList<IMachineAssociationModule> OnSupervisorsListChanged { get; set; } = new();

    public World? World { get; private set; }
    public IMachineGroupData? Group { get; private set; }
    public IReadOnlyList<Supervisor> Supervisors => _supervisors;
    public Supervisor? Supervisor_Production { get; private set; }
    public IMachineData_2025? Previous { get; private set; }
    public IMachineData_2025? Next { get; private set; }
    public IMachineSlot? MachineSlot { get; private set; }
    public int IndexInGroup { get; private set; } = -1;

    public void Initialize(MachineAssociationModuleConfig config, World world, IMachineUnlockModule unlockModule)
    {
        (Supervisor_Production, World, _unlockModule) = (config.supervisor_Production, world, unlockModule);
        if (Supervisor_Production != null) _supervisors.Add(Supervisor_Production);
    }

    public void Setup()
    {
        _listening.Begin(_unlockModule.OnUnlocked, OfferSupervisor);
        OfferSupervisor();
    }

    public void Teardown() => _listening.End();

    /// <summary>The managers of its place come again with the place.</summary>
    public void Cleanup() => _supervisors.Clear();

    public void SetNextMachine(IMachineData_2025? next) => Next = next;

    public void SetPreviousMachine(IMachineData_2025? prev) => Previous = prev;

    public void SetMachineGroup(IMachineGroupData? group, int indexInGroup)
    {
        (Group, IndexInGroup) = (group, indexInGroup);
        OnGroupChanged.Invoke(this);
    }

    public void SetMachineSlot(IMachineSlot? slot)
    {
        MachineSlot = slot;
        OnSlotChanged.Invoke(this);
    }

    public void AddSupervisors(IEnumerable<Supervisor> supervisors)
    {
        _supervisors.AddRange(supervisors);
        OnSupervisorsListChanged.Invoke(this);
    }

    public void RemoveSupervisors(IEnumerable<Supervisor> supervisors)
    {
        foreach (Supervisor supervisor in supervisors) _supervisors.Remove(supervisor);
        OnSupervisorsListChanged.Invoke(this);
    }

    private void OfferSupervisor()
    {
        if (_unlockModule.IsUnlocked.Value) Supervisor_Production?.GrowthModule.ManuallyAvailable();
    }
}
