using Brackwen.OrderFeature;
using Engine;
using GameFrameworkV1;

namespace OrderFever;

/// <summary>Orders bring stars while these count, and only then.</summary>
public sealed class OrderFeverOrderInterceptor : AssetContentSaveless, IOrdersInterceptor, IConstructionOrdersInterceptor
{
    [Needed] public OrderFeverManagerCSO contest = null!;

    /// <summary>Says how many each order brings.</summary>
    [Needed] public Order2GeneratorSupport_ProductConfigSet productConfigSet = null!;

    /// <summary>For a house.</summary>
    public double houseAmount;

    void IOrdersInterceptor.InterceptRenewOrders(IReadOnlyList<Order> list)
    {
        foreach (Order order in list.Where(static order => order.IsForPlayer))
            Change(order.CustomRewardsHandler, productConfigSet.Find(order.product)?.GetDifficulty(order.difficulty)?.orderCoinAmount ?? 0, "sawmill_order");
    }

    void IConstructionOrdersInterceptor.InterceptNewOrders(ref List<ConstructionOrder> list)
    {
        foreach (ConstructionOrder order in list) Change(order.CustomRewardHandler, houseAmount, "workshop_order");
    }

    protected override void DoResume()
    {
        base.DoResume();
        if (World?.OrderManager?.OrderLogicModule is { } orders)
        {
            orders.AddInterceptor(this);
            EndWith(() => orders.RemoveInterceptor(this));
        }
        if (World?.ConstructionManager is { } workshop)
        {
            workshop.OrdersInterceptors.Add(this);
            EndWith(() => workshop.OrdersInterceptors.Remove(this));
        }
        Listen(contest, RefreshInterception);
        RefreshInterception();
    }

    private void RefreshInterception()
    {
        Order[] orders = [.. World?.OrderManager?.ListModule.AllOrders ?? []];
        ((IOrdersInterceptor)this).InterceptRenewOrders(orders);
        foreach (Order order in orders) order.InvokeOnMetaChanged();
        List<ConstructionOrder> houses = [.. World?.ConstructionManager?.OrderModule.Orders ?? []];
        ((IConstructionOrdersInterceptor)this).InterceptNewOrders(ref houses);
        foreach (ConstructionOrder house in houses) house.OnStateChanged.Invoke(house);
    }

    private void Change(OrderCustomRewardHandler rewards, double amount, string source)
    {
        rewards.RemoveCustomRewards([.. rewards.GetCustomRewards().Where(static reward => reward.type == RewardType.OrderCoin)]);
        if (!contest.Value || amount <= 0) return;
        RewardValue stars = new(RewardType.OrderCoin, amount);
        stars.SetSource(new SimpleRewardSourceWithName(source));
        rewards.AddCustomReward(stars);
    }
}
