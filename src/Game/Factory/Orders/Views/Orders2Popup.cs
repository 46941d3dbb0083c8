using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>The places of a manager that has such.</summary>
public sealed class Orders2Popup : MVCViewPopup<Order2Manager>;

/// <summary>Shows the places where something is under way, and those where something is offered or waited for.</summary>
public sealed class Order2ManagerView_Slots : View<Order2Manager>
{
    /// <summary>Make a view for each place.</summary>
    public ISmartSpawner? activeSlots, pendingSlots;

    private IOrder2Slot[] _active = [], _pending = [];

    protected override void Follow(Order2Manager manager)
    {
        foreach (IOrder2Slot slot in manager.SlotModule.AllSlots)
        {
            Listen(slot.Unlockable.IsAvailable, Refresh);
            Listen(slot.OnOrderingStateChanged, Refresh);
        }
        Listen(manager.CallbackModule.OnOrderFulfilled, Refresh);
        EndWith(() => (_active, _pending) = ([], []));
        Refresh();
    }

    /// <summary>What is done comes first, then what was accepted first.</summary>
    private void Refresh()
    {
        Order2ManagerSlotModule slots = Data!.SlotModule;
        IOrder2Slot[] seen = [.. slots.AutoOrderSlots
            .Where(static slot => slot.OrderingState is SlotOrderingState.ActiveOrder or SlotOrderingState.Dormant)
            .Concat(slots.ConstructionOrderSlots).Concat(slots.SawmillOrderSlots).Where(static slot => slot.Unlockable.IsAvailable.Value)];
        IOrder2Slot[] active = [.. seen.Where(static slot => slot.OrderingState == SlotOrderingState.ActiveOrder)
            .OrderBy(static slot => slot.Order?.IsFulfilled != true).ThenBy(static slot => slot.Order?.acceptedTimestamp)];
        IOrder2Slot[] pending = [.. seen.Where(static slot => slot.OrderingState != SlotOrderingState.ActiveOrder)];
        Show(activeSlots, ref _active, active);
        Show(pendingSlots, ref _pending, pending);
    }

    private static void Show(ISmartSpawner? spawner, ref IOrder2Slot[] shown, IOrder2Slot[] slots)
    {
        if (slots.SequenceEqual(shown)) return;
        shown = slots;
        spawner?.SmartSpawn(slots);
    }
}

/// <summary>A place: its order, or why there is none. The place itself knows by which views.</summary>
public sealed class IOrder2SlotView : View<IOrder2Slot>
{
    /// <summary>For the chained view that shows it.</summary>
    public IReadOnlyList<SuppliedViewData> SpawnDatas { get; private set; } = [];

    protected override void Follow(IOrder2Slot slot)
    {
        foreach (IOrder2SlotDormantInfo reason in slot.DormantInfos) Listen(reason.OnDormantChanged, () => OnChanged(slot));
        Listen(slot.OnOrderChanged, OnChanged);
        Listen(slot.OnOrderingStateChanged, OnChanged);
        SpawnDatas = Choose(slot);
        EndWith(() => SpawnDatas = []);
    }

    private static IReadOnlyList<SuppliedViewData> Choose(IOrder2Slot slot)
    {
        IOrder2SlotDormantInfo? reason = slot.Order == null ? slot.DormantInfos.FirstOrDefault(static info => info.IsDormant) : null;
        ISupplySelector<View>? view = slot.Order is { } order
            ? slot.VisualConfig?.FindMatchingOrderViewSupply(slot, order)
            : slot.VisualConfig?.FindMatchingDormantInfoViewSupply(slot, reason);
        return view == null ? [] : [new((object?)slot.Order ?? reason, view)];
    }

    private void OnChanged(IOrder2Slot slot)
    {
        // Another listener may just have given this view another place.
        if (slot != Data) return;
        SpawnDatas = Choose(slot);
        TriggerChanged_List();
    }
}
