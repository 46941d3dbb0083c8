using Brackwen.MachineFeatureV2;
using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>The player closes the sheet of a machine.</summary>
public sealed class MachineSheetDismissedTriggerCSO : TriggerCSO, IActionReceiver
{
    public bool requireSpecificMachine;

    /// <summary>The only one that counts, if the flag above says so.</summary>
    public IMachineData_2025? requiredSheetMachine;

    public bool requireWorld;

    /// <summary>Only machines of this world count, if the flag above says so.</summary>
    public WorldSelector worldSelector = new();

    void IActionReceiver.ReceiveAction(IAction action)
    {
        if (action is not SheetDismissedAction { Sheet: Sheet<IMachineSheetData_2025> { Data.Machine: { } machine } }) return;
        if (requireSpecificMachine && machine != requiredSheetMachine.OrNull()) return;
        if (requireWorld && worldSelector.GetWorld() != machine.AssociationModule.World) return;
        BeginTrigger();
    }

    protected override void DoResume()
    {
        base.DoResume();
        UniversalActionManager.Instance?.RegisterReceiver<SheetDismissedAction>(this);
        EndWith(() => UniversalActionManager.Instance?.UnregisterReceiver<SheetDismissedAction>(this));
    }
}
