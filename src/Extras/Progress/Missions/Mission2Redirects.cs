using Brackwen.TransportFeature;
using KZRA.Supports.Redirecting;
using Shop;
using Varrow.Idle;

public sealed class Mission2Redirect_Forest : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => mission.Operator is not Mission2OperatorForest counted ? null
        : new RedirectTarget_OpenPopupAndSwitchTabAndScroll(typeof(ForestPopup), "Workers", new ForestViewData(counted.Forest));
}

/// <summary>Leads to the shelf of the shop with baskets for the village.</summary>
public sealed class Mission2Redirect_VillageChestSectionOnShopPopup : Mission2Redirect
{
    public override IRedirectTarget GetRedirectTarget(Mission2 mission) => RedirectTarget_ToShopSection.ToBaskets;
}

/// <summary>Shows a log truck whose driver sleeps.</summary>
public sealed class Mission2Redirect_LogTruck : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => null;

    protected override void DoRedirect(Mission2 mission)
    {
        if (World.ContentReferencing.GetForestTransportGroups().FirstOrDefault(static fleet => !fleet.ManagementModule.IsAwake) is { } asleep)
            World.GameServices.BroadcastService.Broadcast(new BroadcastData_RedirectToTransporter(asleep.Transporters.FirstOrDefault()));
    }
}
