using BoardGame.RollDice;
using Brackwen.OrderFeature;
using KZRA.Supports.Redirecting;
using Shop;
using Varrow.Idle;

/// <summary>Leads to the machine if the player has it already, otherwise to the list of all machines.</summary>
public sealed class Mission2Redirect_Machine : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => mission.Operator switch
    {
        Mission2OperatorMachine { Type: not Mission2OperatorMachine.Types.Unlock, Machine: var machine }
            when machine.AssociationModule.MachineSlot?.UnlockModule.IsUnlocked.Value == true =>
            new RedirectTarget_OpenSheet(machine.DisplayModule.DisplayUI.MachineSheetData),
        Mission2OperatorMachine or Mission2OperatorAllMachine => new RedirectTarget_OpenPopupAndSwitchTabAndScroll(typeof(MWVPopup), "Machines", null),
        _ => null,
    };
}

public sealed class Mission2Redirect_Vehicle : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) =>
        new RedirectTarget_OpenPopupAndSwitchTabAndScroll(typeof(MWVPopup), "Vehicles", null);
}

public sealed class Mission2Redirect_WorkersPopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) => new RedirectTarget_OpenPopupAndSwitchTab(typeof(ForestPopup), "Workers");
}

/// <summary>Leads to the manager of the mission or, if it names none, to the list of all managers.</summary>
public sealed class Mission2Redirect_MachineManagersPopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) =>
        mission.Operator is Mission2OperatorSupervisor { Type: not Mission2OperatorSupervisor.Types.OwnXLevelY, Supervisor: { } supervisor }
            ? new RedirectTarget_Supervisor(supervisor, RedirectTarget_Supervisor.Location.SinglePopup)
            : new RedirectTarget_OpenPopupOnly(typeof(MultiSupervisorsPopup));
}

public sealed class Mission2Redirect_OrdersPopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) => OrderScreens.CreateOrderPopupRedirectTarget(World, dismissCurrent: false);
}

/// <summary>Leads to the shelf of the shop with chests for managers.</summary>
public sealed class Mission2Redirect_ManagerChestSectionOnShopPopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) => RedirectTarget_ToShopSection.ToChests;
}

/// <summary>Leads to the popup of the next factory.</summary>
public sealed class Mission2Redirect_World : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) =>
        mission.Operator is not Mission2OperatorWorld { Type: Mission2OperatorWorld.Types.Prestige }
        ? null : new RedirectTarget_OpenPopupOnly(typeof(PrestigePopup));
}

/// <summary>Leads to the site of the workshop until that is built.</summary>
public sealed class Mission2Redirect_ConstructionSitePopup : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) =>
        World.Main is { PrestigeIndex: >= 1, ConstructionManager.SiteModule: { IsSiteBuilt: false, Site: { } site } }
            ? new RedirectTarget_OpenPopupOnly(typeof(ConstructionSitePopup), site) : null;
}

/// <summary>Leads to the customers of the workshop once that is built.</summary>
public sealed class Mission2Redirect_WorkshopOrderPopup : Mission2Redirect
{
    /// <summary>None while there is no workshop.</summary>
    public static IRedirectTarget? Target => World.Main?.ConstructionManager?.SiteModule is { IsSiteBuilt: true }
        ? new RedirectTarget_OpenPopupOnly(typeof(ConstructionMainPopup)) : null;

    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => Target;
}

public sealed class Mission2Redirect_DicePopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) => new RedirectTarget_OpenPopupOnly(typeof(RollDiceBoardGamePopup));
}
