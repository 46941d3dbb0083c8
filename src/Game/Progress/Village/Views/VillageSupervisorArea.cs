using KZRA.Core.MVC;
using Varrow;

/// <summary>
/// Shows who lives in a house, at its door. While the sheet of the house is open they have something to say, and something else with
/// every touch.
/// </summary>
public sealed class VillageSupervisorArea : View<VillageBuilding>
{
    private int _said;

    public bool IsHome => Data is { IsUnlocked: true };

    public bool IsTalking { get; private set; }

    public string Saying => Data?.Supervisor is { } owner
        ? T._($"Village/{owner.MetaModule.CustomMappingName} says {_said % 2 + 1}") : "";

    public void SayMore()
    {
        _said++;
        TriggerChanged_Dynamic();
    }

    protected override void Follow(VillageBuilding data)
    {
        Listen(data.OnUnlockChanged, TriggerChangedAll);
        Listen(SheetControllerStatics.OnShow, OnSheetShown);
        Listen(SheetControllerStatics.OnDismiss, OnSheetDismissed);
    }

    private void OnSheetShown(ISheetData sheet)
    {
        IsTalking = sheet.Identifier == Data;
        if (IsTalking) SayMore();
        else TriggerChanged_Dynamic();
    }

    private void OnSheetDismissed()
    {
        IsTalking = false;
        TriggerChanged_Dynamic();
    }
}
