/*
 * Keeps a place for a machine and lends whatever stands there the supervisors, storages and income
 * bonuses of the place. SetMachine takes these from the old machine and gives them to the new one,
 * while SetStorages passes on storages that change in between. Whether the place is open is worked
 * out anew when the machine, its unlocking or the prerequisite changes. One object serves as the
 * slot and as both of its modules, so they share all state.
 */
using Brackwen.StorageFeature;
using DynamicBonuses;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

/// <summary>A place for a machine. Which one stands there changes with the factory.</summary>
public interface IMachineSlot
{
    string DevName { get; }
    IMachineSlotUnlockModule UnlockModule { get; }
    IMachineSlotAssociationModule AssociationModule { get; }
}

/// <summary>A place is open if its machine is unlocked, or could be now.</summary>
public interface IMachineSlotUnlockModule
{
    IBool IsUnlocked { get; }

    /// <param name="prerequisite">Null: only an unlocked machine opens it.</param>
    void SetUnlockPrerequisite(IBool? prerequisite);
}

/// <summary>What stands at the place and around it. The machine gets the storages, managers and bonuses of its place.</summary>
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
    CallbackList<IMachineSlotAssociationModule> OnMachineChanged { get; set; }
    CallbackList<IMachineSlotAssociationModule> OnStoragesChanged { get; set; }
    void SetIndexInLine(int index);
    void SetMachine(IMachineData_2025? machine);
    void SetStorages(IStorage2? inputStorage, IStorage2? outputStorage);
    void SetNavigationSlots(IMachineSlot? previous, IMachineSlot? next);
}

public sealed class MachineSlotAssociationModuleConfig
{
    public List<Supervisor> supervisors = [];
}

public sealed class MachineSlotBonusesModuleConfig
{
    /// <summary>Raises the income of whatever stands there.</summary>
    public BonusEndpointsUsageConfig bonusEndpointUsage_MachineIncome = new();
}

public sealed class MachineSlot : AssetContentSaveless, IMachineSlot, IMachineSlotUnlockModule, IMachineSlotAssociationModule
{
    public MachineSlotAssociationModuleConfig associationModuleConfig = new();
    public MachineSlotBonusesModuleConfig bonusesModuleConfig = new();

    private readonly BasicBool _isUnlocked = new();
    /// <summary>
    /// Its calculator is lent to the machine that stands here, as an extra container of its income
    /// bonuses.
    /// </summary>
    private readonly BonusEndpointsUsage _bonusEndpointUsage = new();
    private readonly Listening _toPrerequisite = new(), _toMachine = new();
    /// <summary>
    /// True at first, so a place that was never given a prerequisite is open as soon as a machine
    /// stands there.
    /// </summary>
    private IBool? _unlockPrerequisite = ConstantBool.True;

    public CallbackList<IMachineSlotAssociationModule> OnMachineChanged { get; set; } = new();
    public CallbackList<IMachineSlotAssociationModule> OnStoragesChanged { get; set; } = new();

    public string DevName => Name;
    public IMachineSlotUnlockModule UnlockModule => this;
    public IMachineSlotAssociationModule AssociationModule => this;
    public IBool IsUnlocked => _isUnlocked;
    public IMachineSlot? NavigationNext { get; private set; }
    public IMachineSlot? NavigationPrevious { get; private set; }
    /// <summary>
    /// SetMachine passes this same list for adding and for removing, so it must not change while a
    /// machine stands here, or the two would not match.
    /// </summary>
    public IReadOnlyList<Supervisor> Supervisors => associationModuleConfig.supervisors;
    public IStorage2? InputStorage { get; private set; }
    public IStorage2? OutputStorage { get; private set; }
    public IMachineData_2025? Machine { get; private set; }
    public int IndexInSlotLine { get; private set; } = -1;

    public void SetUnlockPrerequisite(IBool? prerequisite)
    {
        // The old prerequisite must be let go first, or it would go on calling UpdateIsUnlocked
        // after it was replaced.
        _toPrerequisite.End();
        _unlockPrerequisite = prerequisite;
        _toPrerequisite.Begin(prerequisite, UpdateIsUnlocked);
        UpdateIsUnlocked();
    }

    public void SetIndexInLine(int index) => IndexInSlotLine = index;

    /// <summary>
    /// Replaces both neighbours at once and calls no listener, so whoever shows them has to read
    /// them again.
    /// </summary>
    public void SetNavigationSlots(IMachineSlot? previous, IMachineSlot? next) => (NavigationPrevious, NavigationNext) = (previous, next);

    public void SetMachine(IMachineData_2025? machine)
    {
        if (machine == Machine) return;
        if (Machine != null)
        {
            // The old machine gives everything back while Machine still points to it. Each step
            // here undoes one in the block below, so a new step there needs its counterpart here.
            Machine.BonusesModule.BonusEndpointsUsage_Income.RemoveExtraContainer(_bonusEndpointUsage.BonusCalculator);
            _toMachine.End();
            Machine.AssociationModule.SetMachineSlot(null);
            Machine.AssociationModule.RemoveSupervisors(Supervisors);
            Machine.ProductionModule.SetInputOutputStorages(null, null);
        }
        Machine = machine;
        if (Machine != null)
        {
            Machine.AssociationModule.SetMachineSlot(this);
            Machine.AssociationModule.AddSupervisors(Supervisors);
            // The storages may still be null at this point; SetStorages hands them on when they
            // come.
            Machine.ProductionModule.SetInputOutputStorages(InputStorage, OutputStorage);
            _toMachine.Begin(Machine.UnlockModule.IsUnlocked, UpdateIsUnlocked);
            Machine.BonusesModule.BonusEndpointsUsage_Income.AddExtraContainer(_bonusEndpointUsage.BonusCalculator);
        }
        // Comes before the listeners are called, so that they find the new machine and the
        // matching IsUnlocked together.
        UpdateIsUnlocked();
        OnMachineChanged.Invoke(this);
    }

    public void SetStorages(IStorage2? inputStorage, IStorage2? outputStorage)
    {
        // Returns only if both are the same; if one differs, both are handed on.
        if (inputStorage == InputStorage && outputStorage == OutputStorage) return;
        (InputStorage, OutputStorage) = (inputStorage, outputStorage);
        Machine?.ProductionModule.SetInputOutputStorages(inputStorage, outputStorage);
        OnStoragesChanged.Invoke(this);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _bonusEndpointUsage.Cleanup();
        _bonusEndpointUsage.Initialize(bonusesModuleConfig.bonusEndpointUsage_MachineIncome.BonusEndpoints);
    }

    protected override void DoResume()
    {
        base.DoResume();
        // Works on the endpoints that DoReset gave to Initialize, and is undone by Teardown in
        // DoPause.
        _bonusEndpointUsage.Setup();
    }

    protected override void DoPause()
    {
        base.DoPause();
        _bonusEndpointUsage.Teardown();
    }

    /// <summary>
    /// Without a machine the place is closed, whatever the prerequisite says. A locked machine
    /// leaves it open only while the prerequisite is true, and a null prerequisite counts as not
    /// true. An unlocked machine opens it even if the prerequisite is false.
    /// </summary>
    private void UpdateIsUnlocked() =>
        _isUnlocked.SetValue(Machine != null && (Machine.UnlockModule.IsUnlocked.Value || _unlockPrerequisite?.Value == true));
}
