using Brackwen.OrderFeature;
using Engine;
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
    [Needed] public PrizeWay way = null!;

    /// <summary>The pieces of the garland that shine, from below: each ends where one of the usual prizes stands.</summary>
    public List<UiImage> garland = [];

    private const float Interval = 0.35f;

    public IReadOnlyList<MilestoneDisplayData> Milestones { get; private set; } = [];

    protected override void OnEnabled() => this.KZRARepeatCall((_, _) => LightNext(), interval: Interval);

    protected override void Follow(OrderFeverEventInstance data)
    {
        Milestones = MilestoneDisplayData.LadderOf(data.Milestones);
        ShowLit();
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
        foreach (MilestoneDisplayData milestone in Milestones) milestone.SetState(milestone.Index < lit, milestone.Index == lit);
        float shines = lit > 0 ? way.PlacesFor(Milestones.Count)[lit - 1] : 0;
        for (int i = 0; i < garland.Count; i++)
            garland[i].FillAmount = (shines - way.usual[i]) / (way.usual[i + 1] - way.usual[i]);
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
