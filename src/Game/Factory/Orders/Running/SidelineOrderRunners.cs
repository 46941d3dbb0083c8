using Brackwen.TransportFeature;
using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Runs the orders of the main world while the player is in another.</summary>
public sealed class SidelineOrderRunnerV1 : AOrderRunner
{
    [Needed] public AConditionCSO functioningCondition = null!;

    private BackgroundSeller? _seller;

    protected override bool CanCustomersCome => World.HasSellable();

    /// <summary>The player is neither here nor on the way.</summary>
    internal static bool IsUnseen(World world, AConditionCSO condition) => !world.Activated && condition.Meets
        && GameplayStatics.StartupFinished && !GameplayStatics.IsSwitchingAccount && !GameplayStatics.IsSwitchingWorld;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (World.ContentReferencing.GetSellingSequenceTransportGroups() is [var group, ..]) _seller = new(World, group, Name);
    }

    protected override void Run(float seconds)
    {
        if (!orderManager.IsActive || !IsUnseen(World, functioningCondition))
        {
            _seller?.Rest();
            return;
        }
        RunOrdering(seconds);
        if (orderManager.ActiveProcessingOrder is { IsForSelling: true } order) _seller?.Work(order, seconds);
    }
}

/// <summary>Serves the orders in the places of the main world while the player is in another. The places fill by themselves.</summary>
public sealed class SidelineOrderRunnerV2 : AssetContentSaveless
{
    [Needed] public AConditionCSO functioningCondition = null!;
    [Needed] public Order2Manager orderManager = null!;
    public List<Transport2Group> sellingForkliftGroups = [];

    private readonly List<(Transport2Group Group, BackgroundSeller Seller)> _workers = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        foreach (Transport2Group group in sellingForkliftGroups) _workers.Add((group, new(World, group, Name)));
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Run);
    }

    private void Run(float seconds)
    {
        bool isUnseen = SidelineOrderRunnerV1.IsUnseen(World, functioningCondition);
        foreach ((Transport2Group group, BackgroundSeller seller) in _workers)
        {
            if (isUnseen) Work(group, seller, seconds);
            else seller.Rest();
        }
    }

    /// <summary>Each vehicle with an order brings the next load nearer.</summary>
    private void Work(Transport2Group group, BackgroundSeller seller, float seconds)
    {
        if (World.ContentReferencing.SellingOrderHandler is not { } handler) return;
        foreach (ITransporter2 transporter in group.Transporters)
        {
            if (!transporter.IsUnlocked.Value) continue;
            if (handler.GetValidOrderForTransporter(transporter) is not { IsForSelling: true } order) return;
            seller.Work(order, seconds);
        }
    }
}
