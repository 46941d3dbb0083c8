using Brackwen.ExecutingFeature;
using Engine;

namespace Brackwen.OrderFeature;

/// <summary>Lets the place rest from now on.</summary>
public sealed class Order2SlotExecutable_ForceRenewCooldown : AbstractAssetExecutable
{
    [Needed] public Order2SlotWorker_OrderCooldown cooldown = null!;

    protected override void DoExecute() => cooldown.ForceRenewCooldown();
}
