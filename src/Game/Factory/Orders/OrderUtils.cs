namespace Brackwen.OrderFeature;

/// <summary>What cards and generators want to know of an order.</summary>
public static class OrderUtils
{
    /// <summary>What suits small, middling and large orders; <see cref="Order.QuantityType.Unused"/> counts as large.</summary>
    public static T Choose<T>(this Order.QuantityType quantity, T few, T average, T plenty) =>
        (int)quantity < 2 ? few : (int)quantity < 9 ? average : plenty;

    /// <summary>Large and well paid orders are the best.</summary>
    public static float CalculateGoodDealPoint(Order order) =>
        order.quantity.Choose(1.2f, 2.3f, 3.4f) + ((int)order.quality < 2 ? 1 : (int)order.quality < 9 ? 2 : 3);
}
