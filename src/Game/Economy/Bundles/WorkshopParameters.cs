namespace Varrow.Idle;

/// <summary>What acts on all building sites.</summary>
public sealed class WorkshopParameters : Parameters
{
    public WorkshopParameters()
    {
        Number("Prestige", 1);
        ResourceCostMult = Sum("ResourceCostMult");
        ResourceCapacity_Brackwen = Sum("ResourceCapacity_Brackwen");
        ResourceCapacity_Nail = Sum("ResourceCapacity_Nail");
        ResourceCapacity_Paint = Sum("ResourceCapacity_Paint");
        ResourceCapacity_Glass = Sum("ResourceCapacity_Glass");
        BuildingSpeedMult = Product("BuildingSpeedMult");
        VillageXPMult = Product("VillageXPMult");
        OrderReputationMult = Product("OrderReputationMult");
        FlashOrderValueMult = Product("FlashOrderValueMult");
        WorkshopOrderValueMult = Product("WorkshopOrderValueMult");
    }

    public IParameter ResourceCostMult { get; }

    /// <summary>How much sawn wood the workshop can store; the next three are for other materials.</summary>
    public IParameter ResourceCapacity_Brackwen { get; }

    public IParameter ResourceCapacity_Nail { get; }

    public IParameter ResourceCapacity_Paint { get; }

    public IParameter ResourceCapacity_Glass { get; }

    public IParameter BuildingSpeedMult { get; }

    public IParameter VillageXPMult { get; }

    public IParameter OrderReputationMult { get; }

    public IParameter FlashOrderValueMult { get; }

    public IParameter WorkshopOrderValueMult { get; }
}
