using Brackwen.TransportFeature;
using Pellmark.Variant;

namespace Brackwen.OrderFeature;

/// <summary>How many of those who fetch goods for orders have nothing to do.</summary>
public sealed class OrderSub_Forklifts : AOrderSub
{
    /// <summary>Names what carries the goods in this world.</summary>
    public string Caption => T._(VariantManager.Get<string>("UI__Order__CarriersFree") ?? "");

    public int All { get; private set; }

    public int Free { get; private set; }

    protected override void Look()
    {
        (int all, int free) = (0, 0);
        foreach (Transport2Group group in World?.ContentReferencing.GetPreSellingTransportGroups() ?? [])
        {
            foreach (ITransporter2 forklift in group.Transporters)
            {
                if (!forklift.IsUnlocked.Value) continue;
                all++;
                if (World!.ContentReferencing.SellingOrderHandler?.GetValidOrderForTransporter(forklift) == null) free++;
            }
        }
        if ((all, free) == (All, Free)) return;
        (All, Free) = (all, free);
        base.Look();
    }
}
