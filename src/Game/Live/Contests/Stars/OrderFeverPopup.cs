using Brackwen.OrderFeature;
using GameEvent_2024;
using GenericEvent;
using KZRA.Core;
using KZRA.Core.MVC;
using Varrow;

namespace OrderFever;

/// <summary>The fir with its prizes, and where the next stars come from.</summary>
public sealed class OrderFeverPopup : ContestPopup;

/// <summary>Says how Star week goes.</summary>
public sealed class OrderFeverTutorialPopup : Popup;

/// <summary>The prizes on the fir. Those that the player has not seen shine yet light up one after the other.</summary>
public sealed class StarFirView : View<OrderFeverEventInstance>
{
    /// <summary>A view for each prize, in order.</summary>
    public List<MilestoneDisplayDataView> places = [];

    private const float Interval = 0.35f;

    private IReadOnlyList<MilestoneDisplayData> _milestones = [];

    protected override void OnEnabled() => this.KZRARepeatCall((_, _) => LightNext(), interval: Interval);

    protected override void Follow(OrderFeverEventInstance data)
    {
        _milestones = MilestoneDisplayData.LadderOf(data.Milestones);
        ShowLit();
        for (int i = 0; i < places.Count; i++) places[i].Setup(_milestones.ElementAtOrDefault(i));
    }

    private void LightNext()
    {
        if (Data is not { } data || data.LitCount >= data.ReachedCount) return;
        data.LitCount++;
        ShowLit();
    }

    private void ShowLit()
    {
        int lit = Math.Min(Data!.LitCount, Data.ReachedCount);
        foreach (MilestoneDisplayData milestone in _milestones) milestone.SetState(milestone.Index < lit, milestone.Index == lit);
    }
}

/// <summary>Orders that carry stars: those that are ready first.</summary>
public sealed class StarOrdersView : View<OrderFeverEventInstance>
{
    public List<OrderView> places = [];

    public bool HasOrders => places.Exists(static place => place.Data != null);

    private IOrderManager? Orders => Data?.Manager.World.OrderManager;

    protected override void Follow(OrderFeverEventInstance data)
    {
        Listen(Orders?.CallbackModule.OnOrderListChanged, ShowOrders);
        Listen(Orders?.CallbackModule.OnOrderFulfilled, ShowOrders);
        ShowOrders();
    }

    private void ShowOrders()
    {
        Order[] shown = [.. (Orders?.ListModule.AllOrders ?? []).Where(static order => order.GetOrderCoinAmount() > 0 && !order.isRejected)
            .OrderByDescending(static order => order.IsFulfilled).ThenByDescending(static order => order.IsAccepted)
            .ThenByDescending(static order => order.GetOrderCoinAmount())];
        for (int i = 0; i < places.Count; i++) places[i].Setup(shown.ElementAtOrDefault(i));
        TriggerChangedAll();
    }
}
