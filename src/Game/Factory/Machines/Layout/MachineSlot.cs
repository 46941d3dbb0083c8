using Brackwen.StorageFeature;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>A place for a machine. Which one stands there changes with the factory.</summary>
public interface IMachineSlot
{
    string DevName { get; }
    IMachineSlotUnlockModule UnlockModule { get; }
    IMachineSlotAssociationModule AssociationModule { get; }
}

public interface IMachineSlotUnlockModule
{
    IBool IsUnlocked { get; }
    void SetUnlockPrerequisite(IBool? prerequisite);
}

public interface IMachineSlotAssociationModule
{
    IMachineSlot? NavigationNext { get; }
    IMachineSlot? NavigationPrevious { get; }
    IReadOnlyList<Supervisor> Supervisors { get; }
    IStorage2? InputStorage { get; }
    IStorage2? OutputStorage { get; }

    /// <summary>Null while the place is empty.</summary>
    IMachineData_2025? Machine { get; }

    /// <summary>-1 outside a line.</summary>
    int IndexInSlotLine { get; }
    event Action<IMachineSlotAssociationModule> OnMachineChanged;
    event Action<IMachineSlotAssociationModule> OnStoragesChanged;
    void SetIndexInLine(int index);
    void SetMachine(IMachineData_2025? machine);
    void SetStorages(IStorage2? inputStorage, IStorage2? outputStorage);
    void SetNavigationSlots(IMachineSlot? previous, IMachineSlot? next);
}
