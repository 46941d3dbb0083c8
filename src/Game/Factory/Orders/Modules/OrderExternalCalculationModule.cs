using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

public sealed class OrderExternalCalculationModule : AssetContentSaveless, IOrderExternalCalculationModule
{
    /// <summary>Business points of orders by their size, and of rewards that are measured by them.</summary>
    public int baseBizPointFew = 2, baseBizPointAverage = 3, baseBizPointPlenty = 4;

    public int rewardBizPointFew = 2, rewardBizPointAverage = 3, rewardBizPointPlenty = 4;

    /// <summary>Turn the materials that an order promised into what the player gets.</summary>
    [Authored] private ACalculatorCSO? _sawmillOrderNailsCalculator = null, _sawmillOrderPaintCalculator = null;

    public ACalculatorCSO? GetSawmillOrderResourceCalculator(ResourceType rt) => rt switch
    {
        ResourceType.Nail => _sawmillOrderNailsCalculator,
        ResourceType.Paint => _sawmillOrderPaintCalculator,
        _ => null,
    };

    public int GetBizPoint(Order.QuantityType quanType) =>
        Reckon(World, quanType, quanType.Choose(baseBizPointFew, baseBizPointAverage, baseBizPointPlenty));

    public int GetBizPointForReward(Order.QuantityType quanType) =>
        Reckon(World, quanType, quanType.Choose(rewardBizPointFew, rewardBizPointAverage, rewardBizPointPlenty));

    /// <summary>The points that a base becomes in this world, with all that the player has done for it.</summary>
    public static int Reckon(World world, Order.QuantityType quantity, double basePoints)
    {
        double points = basePoints * world.Parameters.BizPointMultCommon.Value + GetAddedPoints(world, quantity);
        return (int)Math.Round(world.IsMainWorld ? points * OrderConfig.Instance.mainWorldBizPointFactor : points, MidpointRounding.ToEven);
    }

    /// <summary>What managers and the village add to an order of that size.</summary>
    public static double GetAddedPoints(World world, Order.QuantityType quantity) => world.OrderManager.OrderParameters is { } parameters
        ? OrderConfig.Instance.addedBizPointPart * quantity.Choose(parameters.FewBizPointAdd, parameters.AverageBizPointAdd, parameters.PlentyBizPointAdd).Value
        : 0;
}
