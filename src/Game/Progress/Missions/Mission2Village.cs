using Engine;
using KZRA.Supports.Redirecting;
using Varrow;
using Varrow.Idle;

/// <summary>Asks for houses whose doors are open.</summary>
public sealed class Mission2OperatorVillage : AMission2MirroringOperator
{
    [Needed] public VillageManager village = null!;

    public override double GetCurrentValue() => village.OpenHouses.Count();

    protected override void Listen() => Listen(village.OnBuildingUnlockChanged, UpdateValueAsTargetValue);
}

/// <summary>Leads to the village if a house there can be opened, otherwise to the workshop, which builds the houses.</summary>
public sealed class Mission2Redirect_Village : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => Mission2Redirect_WorkshopOrderPopup.Target;

    protected override void DoRedirect(Mission2 mission)
    {
        bool canOpen = World.Main?.VillageManager?.Buildings.Any(static house =>
            house is { IsUnlocked: false, CanUnlock: true, Island.IsUnlocked: true }) == true;
        if (!canOpen || Scenes.FindComponent<VillageToggle>() is not { } way)
        {
            base.DoRedirect(mission);
            return;
        }
        PopupController.CloseAll();
        way.Toggle();
    }
}
