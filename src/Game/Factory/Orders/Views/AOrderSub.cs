using OstrelExtra;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>A part of the orders' screen that tells about the world in which the player is. It looks anew every second.</summary>
public abstract class AOrderSub : ADataProvider
{
    private static readonly string[] Filters = ["default", "interval"];

    public sealed override IReadOnlyList<string> BindingFilters => Filters;

    public World? World => World.Shown;

    protected IOrderManager? OrderManager => World?.OrderManager;

    /// <summary>Null if the player orders in the other way.</summary>
    protected OrderManager? OrderManagerV1 => OrderManager as OrderManager;

    protected override void OnEnabled()
    {
        TriggerChangedAll();
        this.Listen(Updater.Every(1), Look);
    }

    protected virtual void Look() => TriggerChanged("interval");
}
