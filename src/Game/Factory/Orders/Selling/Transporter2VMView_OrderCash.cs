using Brackwen.TransportFeature;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

namespace Brackwen.SellingFeature;

/// <summary>Coins fly from the truck to the player when customers pay for its load, and it says how much that was.</summary>
public sealed class Transporter2VMView_OrderCash : View<Transporter2VM>
{
    private const int Coins = 8;
    private const float Above = 10;

    protected override void Follow(Transporter2VM truck) =>
        Listen(World.Shown?.ContentReferencing.SellingOrderHandler?.OnOrderCashReceived, OnPaid);

    private void OnPaid(ISellingOrderHandler seller, ITransporter2 truck, IReceivable cash)
    {
        if (truck != Data?.Transporter) return;
        if (cash is IResourceReceivable paid) FXController.Current?.SpawnCashFXIfVisible(Transform.Position + Vector3.Up * Above, paid.Amount.Value, null);
        // Whoever reads something else is not disturbed.
        if (!AbstractPopupController.IsAnyShowing && CommonUI.Current is { } ui
            && ui.FindOver(Transform.Position) is { } place) ui.SpawnFlyingCash(Coins, place);
    }
}
