using Varrow.Idle;

namespace Varrow;

/// <summary>What acts on the orders of a factory. Other features connect themselves to the bridges.</summary>
public sealed class OrderParameters : Parameters
{
    /// <summary>Seconds until new customers come, before anything makes them hurry.</summary>
    public double longestWait = 120;

    public OrderParameters()
    {
        IParameter one = Constant("_One_", 1), bizPoint = Bridge("BizPoint");
        BizPointMultiplier = Product("BizPointMultiplier");
        FewBizPointAdd = Product("FewBizPointAdd", Number("FewBizPointAddBase", 2), bizPoint, BizPointMultiplier);
        AverageBizPointAdd = Product("AverageBizPointAdd", Number("AverageBizPointAddBase", 3), bizPoint, BizPointMultiplier);
        PlentyBizPointAdd = Product("PlentyBizPointAdd", Number("PlentyBizPointAddBase", 4), bizPoint, BizPointMultiplier);

        ValueMultFinal = Product("ValueMult", Sum("ValueMultNoRV", one, Bridge("ValueAdd")));
        NewValueMultFinal = Product("NewValueMult");
        SupervisorValueMult = Add(new AdaptProductEvaluator("SupervisorValueMult"));
        LegendSupValue = Bridge("LegendSupValue");
        ShopValueMult = Bridge("ShopValueMult", 1);
        VillageBuildingValue = Bridge("VillageBuildingValue", 1);

        WaitReduction = Bridge("WaitReduction");
        WaitReductionNew = Sum("WaitReductionNew");
        WaitTimeMult = Product("WaitTimeMult");
        VillageBuildingWaitReduction = Bridge("VillageBuildingWaitReduction");

        MaxCap = Bridge("MaxCap");
        NewMaxCapFinal = Sum("NewMaxCapFinal", Sum("NewMaxCapAdd"));

        FlashSaleDurationAdd = Bridge("FlashSaleDurationAdd");
        FlashSaleDurationAdd_Final = Sum(
            "FlashSaleDurationAdd_Final",
            Bridge("FlashSaleDurationAdd_Sup"),
            Add(new DivEvaluator("FlashSaleDurationAdd_Legacy", FlashSaleDurationAdd, Constant("_Four_", 4))));

        AutoOrderInterval = Bridge("AutoOrderInterval");
        AutoOrderQuantity = Bridge("AutoOrderQuantity");
        AutoOrderValueMult = Bridge("AutoOrderValueMult");
    }

    public IParameter BizPointMultiplier { get; }

    /// <summary>The business points that an order brings; some bring more than others.</summary>
    public IParameter FewBizPointAdd { get; }

    public IParameter AverageBizPointAdd { get; }

    public IParameter PlentyBizPointAdd { get; }

    public IParameter ValueMultFinal { get; }

    public IParameter NewValueMultFinal { get; }

    public IParameter SupervisorValueMult { get; }

    public IParameter LegendSupValue { get; }

    public IParameter ShopValueMult { get; }

    public IParameter VillageBuildingValue { get; }

    public IParameter WaitReduction { get; }

    public IParameter WaitReductionNew { get; }

    public IParameter WaitTimeMult { get; }

    public IParameter VillageBuildingWaitReduction { get; }

    /// <summary>How many orders there can be.</summary>
    public IParameter MaxCap { get; }

    public IParameter NewMaxCapFinal { get; }

    public IParameter FlashSaleDurationAdd { get; }

    public IParameter FlashSaleDurationAdd_Final { get; }

    public BridgeParameter AutoOrderInterval { get; }

    public BridgeParameter AutoOrderQuantity { get; }

    public BridgeParameter AutoOrderValueMult { get; }
}
