using Engine;
using OstrelExtra;
using OstrelExtra.Composition;
using Shop;
using Varrow;
using Varrow.Idle;

/// <summary>Buys at once, after a question, or after the player has read what there is.</summary>
public sealed class ShopItemPurchasingDefault : AShopItemPurchasing
{
    /// <summary>Asks whether they are sure.</summary>
    public bool purchaseInPopup;

    /// <summary>Shows the player afterwards what they have got.</summary>
    public bool showConfirmPurchased;

    public override void AttemptPurchase(ShopItem item, UiRect pressed)
    {
        if (item.IsSoldOut) SimpleTooltip.Current?.Show(T._("Shop/Sold out"), pressed.MiddleTop());
        else if (item.FindMissing() is { } missing) MissingMoney.Tell(missing, pressed.MiddleTop());
        else if (purchaseInPopup) Ask(item);
        else if (showConfirmPurchased) PopupController.Open<SimpleRewardValuePurchasePopup>(new SimpleRewardValuePurchaseData_ShopItem(item));
        else item.Purchase();
    }

    private static void Ask(ShopItem item) => PopupController.Open<AlertPopup>(new AlertPopupData
    {
        TitleText = T._("Shop/Surely"),
        MessageText = T._("Shop/Are you sure"),
        onInteraction = isSure =>
        {
            if (isSure) item.Purchase();
        },
    });
}

public sealed class SimpleRewardValuePurchaseData_ShopItem : SimpleRewardValuePurchaseData
{
    public SimpleRewardValuePurchaseData_ShopItem(ShopItem item) : base(
        item.World, (item.Rewards?.Rewards ?? []).Select(RewardValueListView_001.ToRewardValue),
        item.Costs.Select(static cost => new CurrencyAmount(cost.Currency, cost.Cost)),
        item.Rewards?.FirstReward?.GetFullName() ?? "") => ShopItem = item;

    public ShopItem ShopItem { get; }

    public override void Purchase()
    {
        ShopItem.Purchase();
        InvokeOnPurchased();
        if (ShopItem.IsSoldOut) SetCloseType(CloseType.ReachLimit);
    }
}

/// <summary>How often the item above it was bought.</summary>
public sealed class ShopItem_BuyCountCSO : VariableDoubleCSO
{
    public ShopItem ShopItem { get; private set; } = null!;

    public void IncreaseBuyCount() => AddCurrentValue(1);

    public void ResetBuyCount() => SetCurrentValue(StartValue);

    protected override void OnParentSet() => ShopItem = RequireNearestParent<ShopItem>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(ShopItem.OnPurchased, IncreaseBuyCount);
    }
}

/// <summary>Counts the item above it as bought with each purchase of a product for real money, also of one that an offer sells.</summary>
public sealed class ShopItem_IAPCSO : ComposedSO
{
    public CIAPTargetProduct? targetProduct;
    public ProductOffer? offer;

    private ShopItem _item = null!;

    public ProductOffer? Offer => offer;

    protected override void OnParentSet() => _item = RequireNearestParent<ShopItem>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(Store.Instance.Purchased, OnPurchased);
    }

    private void OnPurchased(string product)
    {
        if (targetProduct?.ProductID == product || offer?.ContainsProduct(product) == true) _item.InvokeOnPurchased();
    }
}

/// <summary>How an item looks; stands below it.</summary>
public class ShopItemVisualConfig : ComposedSO
{
    [LocaleKey] public string displayName = "", soldOutText = "Shop/Sold out";
    public Sprite? icon, background, frame;
    public Color color = Color.White;

    public virtual string DisplayName => T._(displayName);

    public virtual Sprite? Icon => icon;

    public string SoldOutText => T._(soldOutText);
}

/// <summary>Looks like the first reward of its item.</summary>
public sealed class ShopItemVisualConfig_Reward : ShopItemVisualConfig
{
    public override string DisplayName => Reward?.GetFullName() ?? "";

    public override Sprite? Icon => Reward?.PreviewReward.Icon;

    private IComposedReward? Reward => (Parent as ShopItem)?.Rewards?.FirstReward;
}

/// <summary>An item on the shelf.</summary>
public class ShopItemView : ComposedSOView<ShopItem>
{
    public string? DisplayName => Look?.DisplayName;

    public Sprite? Icon => Look?.Icon;

    public Sprite? Background => Look?.background;

    public Sprite? Frame => Look?.frame;

    public Color Color => Look?.color ?? Color.White;

    public string SoldOutText => Look?.SoldOutText ?? T._("Shop/Sold out");

    public virtual bool IsSoldOut => Data is { IsSoldOut: true };

    public double Price => Data?.Costs.FirstOrDefault()?.Cost ?? 0;

    public Sprite? PriceIcon => Data?.Costs.FirstOrDefault() is { } cost ? GameConfig.Instance.GetCurrencyInfo(cost.Currency)?.Icon : null;

    private ShopItemVisualConfig? Look => Data?.GetChild<ShopItemVisualConfig>();

    public void OnPress() => Data?.PurchasingLogic.AttemptPurchase(Data, UiRect!);

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data?.SoldOut, TriggerChangedAll);
    }
}

/// <summary>A good for members: its price buys it at once, the rest of its card leads to an offer that brings it, too.</summary>
public sealed class VIPExclusiveShopItemView : ShopItemView
{
    public override bool IsSoldOut => Limited is { Value: true };

    private LimitedCSO? Limited => Data?.GetChild<LimitedCSO>();

    public void OnMainContentPressed()
    {
        if (IsSoldOut) TellSoldOut();
        else if (Data?.GetChild<ShopItem_IAPCSO>()?.Offer is { } offer) OfferPopupController.Instance?.Show(offer);
    }

    public void OnPurchaseFromCostsPressed()
    {
        if (IsSoldOut) TellSoldOut();
        else if (Data?.FindMissing() is { } missing) MissingMoney.ShowTooltip(missing, UiRect!.MiddleTop());
        else Data?.Purchase();
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Limited, TriggerChangedAll);
    }

    private void TellSoldOut() => SimpleTooltip.Current?.Show(T._("Shop/Sold out"), UiRect!.MiddleTop());
}
