/*
 * Carries a purchase from confirmation to closing the popup. The view checks the costs, then calls
 * Purchase on its data, which pays, gives the rewards and raises events that the view turns into
 * flying effects. SetCloseType decides the end: a closing type raises OnDataChanged, on which the
 * view closes its popup, and dismissal disposes of the data. The variant for shop items leaves
 * paying and giving to the item itself and picks the close type from the item's state.
 */
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

namespace Shop;

/// <summary>What becomes of the popup after a purchase.</summary>
public enum CloseType
{
    None = 0,
    NotClose = 1,
    NotEnounghCurrency = 2,

    /// <summary>Nothing is left to buy.</summary>
    ReachLimit = 3,
    Purchased = 4,
}

/// <summary>Something that the player is about to pay for with the game's money. The popup that shows it disposes of it.</summary>
public class SimpleRewardValuePurchaseData(World? world, IEnumerable<RewardValue> rewards, IEnumerable<CurrencyAmount> costs, string title) : IDisposable
{
    public CallbackList<RewardValue, GivenRewardData> OnARewardGiven { get; set; } = new();

    /// <summary>Raised when the popup has to close.</summary>
    public CallbackList<SimpleRewardValuePurchaseData> OnDataChanged { get; set; } = new();

    public CallbackList<SimpleRewardValuePurchaseData> OnPurchased { get; set; } = new();
    public CallbackList<SimpleRewardValuePurchaseData> OnDispose { get; set; } = new();

    public World? World => world;

    public IReadOnlyList<RewardValue> Rewards { get; } = [.. rewards];

    /// <summary>
    /// Built once from the given amounts and owned by this object, which disposes of them in
    /// Dispose.
    /// </summary>
    public IReadOnlyList<CurrencyCost> Costs { get; } = [.. costs.Select(cost => new FixedCurrencyCost(world, cost.currency, cost.amount))];

    public string Title => title;

    public CloseType CloseType { get; private set; }

    /// <summary>
    /// Only these two end the popup; the other types are merely remembered.
    /// </summary>
    public bool ShouldClose => CloseType is CloseType.ReachLimit or CloseType.Purchased;

    // For reports.
    public string AnalyticPlacement { get; private set; } = "";
    public string AnalyticItem { get; private set; } = "";

    public SimpleRewardValuePurchaseData SetAnalyticInfo(string placement, string item)
    {
        (AnalyticPlacement, AnalyticItem) = (placement, item);
        return this;
    }

    public void SetCloseType(CloseType type)
    {
        // Stored before the event is raised, so that listeners already read the new type.
        CloseType = type;
        if (ShouldClose) OnDataChanged.Invoke(this);
    }

    /// <summary>The first currency that does not suffice for all that it has to pay. Null if everything can be paid.</summary>
    public Currency? FindMissing() => Costs.FindMissing();

    /// <summary>Does not ask whether there is enough.</summary>
    public virtual void Purchase()
    {
        // The scope covers just the spending, so that it is reported under this placement and
        // item. Everything is paid before the first reward is given.
        using (new ResourceContextual.AllScope(AnalyticPlacement, AnalyticItem))
            foreach (CurrencyCost cost in Costs) cost.SpendCurrency(cost.Cost);
        using (new RewardContextual.RewardContextScope(AnalyticPlacement))
        {
            RewardCommons.GiveEach(Rewards, reward =>
            {
                // The reward is given first, because listeners need the result in given to show
                // what really came.
                reward.GiveReward(World, out GivenRewardData given);
                OnARewardGiven.Invoke(reward, given);
            });
        }
        // Raised last, when all is paid and given. The close type is untouched here, so this
        // purchase alone does not close the popup.
        InvokeOnPurchased();
    }

    public virtual void Dispose()
    {
        foreach (CurrencyCost cost in Costs) cost.Dispose();
        OnDispose.Invoke(this);
        // Cleared after the call, so that a second Dispose reaches none of the earlier listeners.
        OnDispose.Clear();
        GC.SuppressFinalize(this);
    }

    protected void InvokeOnPurchased() => OnPurchased.Invoke(this);
}

/// <summary>Sells something of the shop: takes the money and gives the goods.</summary>
public sealed class ShopItemRewardValuePurchaseData(ShopItemCSO item) : SimpleRewardValuePurchaseData(
    item.World, item.Goods,
    item.CurrentBuyer?.CurrencyCost is { } price ? [new CurrencyAmount(price.Currency, price.Cost)] : [], item.DisplayName)
{
    public ShopItemCSO ShopItem => item;

    // Replaces the base purchase entirely: running that as well would charge and give twice.
    // OnARewardGiven is therefore not raised here.
    public override void Purchase()
    {
        item.AttemptPurchase();
        InvokeOnPurchased();
        // A bundle closes the popup at once. An item sold singly keeps it open for another
        // purchase until no buyer is left; the item refreshes CurrentBuyer while it receives the
        // payment, so the value read here is already the new one.
        if (!item.IsSoldSingly) SetCloseType(CloseType.Purchased);
        else if (item.CurrentBuyer == null) SetCloseType(CloseType.ReachLimit);
    }
}

public sealed class SimpleRewardValuePurchasePopup : MVCViewPopup<SimpleRewardValuePurchaseData>
{
    /// <summary>
    /// The popup owns its data, so the costs are released however it is dismissed, with or without
    /// a purchase.
    /// </summary>
    protected override bool ShouldDisposeDataOnDismissed() => true;
}

public sealed class SimpleRewardValuePurchaseView : View<SimpleRewardValuePurchaseData>
{
    /// <summary>Shows what there is to buy.</summary>
    public ChestRewardListView? rewards;

    public string? DisplayTitle => Data?.Title;

    public IReadOnlyList<CurrencyCost>? Costs => Data?.Costs;

    public void OnConfirmButtonClicked()
    {
        // Purchase itself does not check the money, so this test must come first. If a currency
        // falls short, the player is told at the pointer and nothing is spent.
        if (Data?.FindMissing() is { } missing) MissingMoney.Tell(missing, Input.Pointer);
        else Data?.Purchase();
    }

    protected override void Follow(SimpleRewardValuePurchaseData data)
    {
        // Closing goes through the close button's own handler on the surrounding popup; a view
        // placed outside a popup ignores the event.
        Listen(data.OnDataChanged, () => GetInParents<Popup>()?.OnCloseButtonClicked());
        Listen(data.OnARewardGiven, LetFly);
        rewards.OrNull()?.SetRewards(data.Rewards.Select(static reward => new ChestReward(reward)));
        EndWith(() => rewards.OrNull()?.ClearViews());
    }

    private void LetFly(RewardValue reward, GivenRewardData given) =>
        RewardCommons.SpawnUIFX(UiRect!.MiddleTop(), given, reward.Type, reward.Amount, withAmountText: false);
}
