using Brackwen.OrderFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace OrderFever;

/// <summary>Orders bring stars while these count, and only then.</summary>
public sealed class OrderFeverOrderInterceptor : AssetContentSaveless, IOrdersInterceptor, IConstructionOrdersInterceptor
{
    [Needed] public OrderFeverManagerCSO contest = null!;

    /// <summary>What an order brings if nobody below says otherwise. The content holds in place of the number.</summary>
    public double orderCoinRewardAmount;
    public DoubleCSO? orderCoinRewardAmountCSO;

    /// <summary>Says it by how much an order asks for.</summary>
    public OrderCoinAmountConfigOverriderSO? orderCoinAmountConfigOverrider;

    /// <summary>Says it for each product; with a condition, only while that holds.</summary>
    public Order2GeneratorSupport_ProductConfigSet? productConfigSet;
    public BoolCSO? overrideFromProductConfig;

    /// <summary>How many points an order for a house brings.</summary>
    public double houseAmount;

    void IOrdersInterceptor.InterceptRenewOrders(IReadOnlyList<Order> list)
    {
        foreach (Order order in list.Where(static order => order.IsForPlayer)) Change(order.CustomRewardsHandler, GetAmount(order), "sawmill_order");
    }

    void IConstructionOrdersInterceptor.InterceptNewOrders(ref List<ConstructionOrder> list)
    {
        foreach (ConstructionOrder order in list) Change(order.CustomRewardHandler, houseAmount, "workshop_order");
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (World.OrderManager.OrderLogicModule is { } orders)
        {
            orders.AddInterceptor(this);
            EndWith(() => orders.RemoveInterceptor(this));
        }
        if (World.ConstructionManager is { } workshop)
        {
            workshop.OrdersInterceptors.Add(this);
            EndWith(() => workshop.OrdersInterceptors.Remove(this));
        }
        Listen(contest, RefreshInterception);
        Listen(orderCoinRewardAmountCSO, RefreshInterception);
        RefreshInterception();
    }

    private double GetAmount(Order order)
    {
        if (overrideFromProductConfig is null or { Value: true } && productConfigSet?.Find(order.product)?.GetDifficulty(order.difficulty) is { } known)
            return known.orderCoinAmount;
        return orderCoinAmountConfigOverrider is { ShouldOverride: true } others ? others.GetAmount(order)
            : orderCoinRewardAmountCSO?.Value ?? orderCoinRewardAmount;
    }

    private void RefreshInterception()
    {
        Order[] orders = [.. World.OrderManager.ListModule.AllOrders];
        ((IOrdersInterceptor)this).InterceptRenewOrders(orders);
        foreach (Order order in orders) order.InvokeOnMetaChanged();
        List<ConstructionOrder> houses = [.. World.ConstructionManager?.OrderModule.Orders ?? []];
        ((IConstructionOrdersInterceptor)this).InterceptNewOrders(ref houses);
        foreach (ConstructionOrder house in houses) house.OnStateChanged.Invoke(house);
    }

    private void Change(OrderCustomRewardHandler rewards, double amount, string source)
    {
        RewardValue[] promised = [.. rewards.GetCustomRewards().Where(static reward => reward.Type == RewardType.OrderCoin)];
        if (!contest.Value) rewards.RemoveCustomRewards(promised);
        if (!contest.Value || promised.Length > 0 || amount <= 0) return;
        RewardValue stars = new(RewardType.OrderCoin, amount);
        stars.SetSource(new SimpleRewardSourceWithName(source));
        rewards.AddCustomReward(stars);
    }
}

/// <summary>How many stars orders bring while <see cref="shouldOverride"/> holds.</summary>
public sealed class OrderCoinAmountConfigOverriderSO : AssetContentSaveless
{
    [Needed] public BoolCSO shouldOverride = null!;

    public double amount_EasyOrder, amount_MediumOrder, amount_HardOrder;

    public bool ShouldOverride => shouldOverride.Value;

    public double GetAmount(Order order) => order.difficulty switch
    {
        OrderDifficulty.Easy => amount_EasyOrder,
        OrderDifficulty.Medium => amount_MediumOrder,
        OrderDifficulty.Hard => amount_HardOrder,
        _ => 0,
    };
}
