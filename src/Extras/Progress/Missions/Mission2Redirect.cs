using Brackwen.TransportFeature;
using Brackwen.ViewRegistryFeature;
using Engine;
using KZRA.Core.MVC;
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
    private IViewRegistry? _viewRegistry;

    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) => null;

    protected override void DoRedirect(Mission2 mission)
    {
        foreach (ITransport2Group group in World.ContentReferencing.GetForestTransportGroups())
        {
            if (group.ManagementModule.IsAwake || group.Transporters.FirstOrDefault() is not { } sleeping) continue;
            View? view = _viewRegistry?.Views.OfType<View>().FirstOrDefault(view => view.GenericData is Transporter2VM vm && vm.Transporter == sleeping);
            if (view == null) continue;
            GameplayVariables.Instance.ActiveWorldCam.OrNull()?.MoveTo(view.Transform.Position);
            return;
        }
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(ViewAutoRegisterStatics.OnManualViewRegistryCreated, OnRegistryCreated);
    }

    private void OnRegistryCreated(Transform place, IViewRegistry registry) => _viewRegistry = registry;
}
