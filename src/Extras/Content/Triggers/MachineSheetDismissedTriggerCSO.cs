using Brackwen.MachineFeatureV2;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>The player closes the sheet of a machine.</summary>
public sealed class MachineSheetDismissedTriggerCSO : TriggerCSO
{
    public bool requireSpecificMachine;

    /// <summary>The only one that counts, if the flag above says so.</summary>
    public IMachineData_2025? requiredSheetMachine;

    public bool requireWorld;

    /// <summary>The world whose machines count, if <see cref="requireWorld"/> is set.</summary>
    public WorldSelector worldSelector = new();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<SheetDismissedAction>(), OnDismissed);
    }

    private void OnDismissed(SheetDismissedAction dismissed)
    {
        if (dismissed.Sheet is not Sheet<IMachineSheetData_2025> { Data.Machine: { } machine }) return;
        if (requireSpecificMachine && machine != requiredSheetMachine) return;
        if (requireWorld && worldSelector.GetWorld() != machine.AssociationModule.World) return;
        BeginTrigger();
    }
}
