using Engine;
using Varrow;

namespace Brackwen.OrderFeature;

/// <summary>
/// Has places that fill with orders by themselves: some for customers, some for orders without the player, some for the workshop. It
/// only brings them together; which orders there are, the places know.
/// </summary>
public sealed class Order2Manager : AOrderManager
{
    [Needed] public Order2GenerateParamsProvider orderGenerateParamsProvider = null!;
    public Order2ManagerSlotModuleConfig slotModuleConfig = new();
    public OrderParameters? orderParameters;
    public StorageSupervisor? sellingStorageSupervisor;

    private Order2ManagerSlotModule? _slotModule;

    public Order2ManagerSlotModule SlotModule => _slotModule ??= new(slotModuleConfig);

    public override OrderParameters? OrderParameters => orderParameters;
    public override StorageSupervisor? SellingStorageSupervisor => sellingStorageSupervisor;

    public override void AddConstructionOrder(Order order) => SlotModule.ConstructionOrderSlots[0].SetOrder(order);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Order2SlotManagerData data = new(this, orderGenerateParamsProvider);
        foreach (IOrder2Slot slot in SlotModule.AllSlots) slot.BindManager(data);
    }
}

public sealed class Order2ManagerSlotModuleConfig
{
    public List<Order2Slot> sawmillOrderSlots = [], autoOrderSlots = [], constructionOrderSlots = [];
}

/// <summary>The places of a manager.</summary>
public sealed class Order2ManagerSlotModule(Order2ManagerSlotModuleConfig config)
{
    /// <summary>The places for orders of customers.</summary>
    public IReadOnlyList<IOrder2Slot> SawmillOrderSlots => config.sawmillOrderSlots;

    /// <summary>The places for orders without the player.</summary>
    public IReadOnlyList<IOrder2Slot> AutoOrderSlots => config.autoOrderSlots;

    /// <summary>The places for orders of wood for the workshop.</summary>
    public IReadOnlyList<IOrder2Slot> ConstructionOrderSlots => config.constructionOrderSlots;

    public IReadOnlyList<IOrder2Slot> AllSlots { get; } =
        [.. config.sawmillOrderSlots, .. config.autoOrderSlots, .. config.constructionOrderSlots];
}
