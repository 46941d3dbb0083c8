using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.OrderFeature;

/// <summary>What a place for an order waits for. Saves hold the numbers.</summary>
public enum SlotOrderingState
{
    /// <summary>The slot's order is accepted, and trucks deliver it.</summary>
    ActiveOrder = 1,

    /// <summary>The slot's order waits for the player to accept it.</summary>
    PendingOrder = 2,

    /// <summary>The slot is empty and waits for a customer.</summary>
    NeedOrder = 3,

    /// <summary>The slot is empty and stays so for a while.</summary>
    Dormant = 4,
}

/// <summary>A place that holds one order at most.</summary>
public interface IOrder2Slot
{
    Order? Order { get; }
    IUnlockable Unlockable { get; }
    SlotOrderingState OrderingState { get; }
    IReadOnlyList<IOrder2SlotDormantInfo> DormantInfos { get; }
    IOrder2SlotVisualConfig? VisualConfig { get; }
    IOrderManager? Manager { get; }
    CallbackList<IOrder2Slot> OnOrderChanged { get; set; }
    CallbackList<IOrder2Slot> OnOrderingStateChanged { get; set; }
    void BindManager(Order2SlotManagerData managerData);

    /// <summary>Puts an order into the place. The one before it is not destroyed.</summary>
    void SetOrder(Order? order);

    /// <summary>Whether the slot is for orders that need no player.</summary>
    bool GetIsAutoOrderSlot();
}

/// <summary>A reason for a place to stay empty.</summary>
public interface IOrder2SlotDormantInfo
{
    bool IsDormant { get; }
    CallbackList<IOrder2SlotDormantInfo> OnDormantChanged { get; set; }
}

/// <summary>Names the views by which a place and what is in it are shown.</summary>
public interface IOrder2SlotVisualConfig
{
    ISupplySelector<View>? FindMatchingSlotViewSupply(IOrder2Slot? slot);
    ISupplySelector<View>? FindMatchingOrderViewSupply(IOrder2Slot? slot, Order? order);
    ISupplySelector<View>? FindMatchingDormantInfoViewSupply(IOrder2Slot? slot, IOrder2SlotDormantInfo? dormantInfo);
}

/// <summary>To whom a place belongs.</summary>
public sealed class Order2SlotManagerData(IOrderManager manager, IOrder2GenerateParamsProvider orderGenerateParamsProvider)
{
    public IOrderManager Manager => manager;

    public IOrder2GenerateParamsProvider OrderGenerateParamsProvider => orderGenerateParamsProvider;
}

public readonly record struct Order2SlotBroadcastData_OrderChanged(IOrder2Slot Slot) : IBroadcastData;

public readonly record struct Order2SlotBroadcastData_OrderingStateChanged(IOrder2Slot Slot) : IBroadcastData;
