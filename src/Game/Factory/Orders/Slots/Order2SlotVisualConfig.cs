using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.OrderFeature;

public sealed class Order2SlotVisualConfig : AssetContentSaveless, IOrder2SlotVisualConfig
{
    public SupplySelector<View> slotViewSupply_Active = new(), slotViewSupply_Pending = new();

    /// <summary>What the player can still accept.</summary>
    public SupplySelector<View> orderViewSupply_Pending_Normal = new(), orderViewSupply_Pending_Special = new(),
        orderViewSupply_Pending_Workshop = new();

    public SupplySelector<View> orderViewSupply_Active_Normal = new(), orderViewSupply_Active_Special = new(),
        orderViewSupply_Active_Workshop = new();

    /// <summary>What is shown in an empty place, by the reason why it is empty.</summary>
    public SupplySelector<View> dormantInfoViewSupply_Cooldown = new(), dormantInfoViewSupply_Cooldown_AutoOrder = new(),
        dormantInfoViewSupply_Construction = new(), dormantInfoViewSupply_Auto = new();

    public ISupplySelector<View>? FindMatchingSlotViewSupply(IOrder2Slot? slot) =>
        slot?.OrderingState == SlotOrderingState.ActiveOrder ? slotViewSupply_Active : slotViewSupply_Pending;

    public ISupplySelector<View>? FindMatchingOrderViewSupply(IOrder2Slot? slot, Order? order) => (slot?.OrderingState, order) switch
    {
        (SlotOrderingState.PendingOrder, { isSpecial: true }) => orderViewSupply_Pending_Special,
        (SlotOrderingState.PendingOrder, { IsForConstruction: true }) => orderViewSupply_Pending_Workshop,
        (SlotOrderingState.PendingOrder, not null) => orderViewSupply_Pending_Normal,
        (SlotOrderingState.ActiveOrder, { isSpecial: true }) => orderViewSupply_Active_Special,
        (SlotOrderingState.ActiveOrder, { IsForConstruction: true }) => orderViewSupply_Active_Workshop,
        (SlotOrderingState.ActiveOrder, not null) => orderViewSupply_Active_Normal,
        _ => null,
    };

    public ISupplySelector<View>? FindMatchingDormantInfoViewSupply(IOrder2Slot? slot, IOrder2SlotDormantInfo? dormantInfo) =>
        dormantInfo switch
        {
            Order2SlotDormantInfo_OrderCooldown =>
                slot?.GetIsAutoOrderSlot() == true ? dormantInfoViewSupply_Cooldown_AutoOrder : dormantInfoViewSupply_Cooldown,
            Order2SlotDormantInfo_ConstructionOrder => dormantInfoViewSupply_Construction,
            Order2SlotDormantInfo_AutoOrder => dormantInfoViewSupply_Auto,
            _ => null,
        };
}
