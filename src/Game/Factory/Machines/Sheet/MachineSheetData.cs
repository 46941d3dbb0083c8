using GameFrameworkV1;
using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>What the sheet of a machine shows.</summary>
public interface IMachineSheetData_2025 : ISheetData
{
    IMachineData_2025? Machine { get; }
}

/// <summary>Leads from the sheet of one machine to those of its neighbours, past places that are not open yet.</summary>
public sealed class MachineSheetData_2025 : IMachineSheetData_2025
{
    private readonly BridgeBool _isNavigable = new();
    private readonly Listening _listening = new();
    private IMachineData_2025 _machine = null!;
    private MachineSlotSequencesManager _slotSequencesManager = null!;

    public IMachineData_2025 Machine => _machine;

    public ISheetData? Next => FindNeighbour(static place => place.NavigationNext, _slotSequencesManager.FindNextUnlockSlot);

    public ISheetData? Previous => FindNeighbour(static place => place.NavigationPrevious, _slotSequencesManager.FindPreviousUnlockSlot);

    public IBool Navigable => _isNavigable;

    object? ISheetData.Identifier { get => _machine; set { } }

    public void Initialize(IMachineData_2025 machine, MachineSlotSequencesManager slotSequencesManager) =>
        (_machine, _slotSequencesManager) = (machine, slotSequencesManager);

    public void Setup()
    {
        _listening.Begin(_machine.AssociationModule.OnSlotChanged, FollowSlot);
        FollowSlot();
    }

    public void Teardown()
    {
        _listening.End();
        _isNavigable.Disconnect();
    }

    private void FollowSlot() => _isNavigable.Connect(_machine.AssociationModule.MachineSlot?.UnlockModule.IsUnlocked);

    /// <summary>
    /// The place beside this one if it is open; else the next open one before the place that opens next; else that place itself, whose sheet
    /// says what it takes.
    /// </summary>
    private ISheetData? FindNeighbour(
        Func<IMachineSlotAssociationModule, IMachineSlot?> step, Func<IMachineSlot, IMachineSlot?> findUnlocking)
    {
        if (_machine.AssociationModule.MachineSlot is not { } here) return null;
        IMachineSlot? found = step(here.AssociationModule);
        if (found is { UnlockModule.IsUnlocked.Value: false })
        {
            IMachineSlot? unlocking = findUnlocking(here), open = found;
            while (open is { UnlockModule.IsUnlocked.Value: false } && open != unlocking) open = step(open.AssociationModule);
            if (open != null && open != unlocking) found = open;
            else if (unlocking != null && _slotSequencesManager.IsInSameNavigationSequence(here, unlocking)) found = unlocking;
        }
        return found?.AssociationModule.Machine?.DisplayModule.DisplayUI.MachineSheetData;
    }
}
