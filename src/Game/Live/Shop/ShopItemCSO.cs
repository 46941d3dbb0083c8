using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.MVCxSpawner;
using OstrelExtra.Composition;
using Varrow;

namespace Shop;

public enum BuyingRequirementType
{
    Free = 0,
    RV = 1,
    Currency = 2,

    /// <summary>Real money, for a product of the store.</summary>
    Product = 3,
}

/// <summary>One way to get something: for nothing, for a video, for money of the game or for real money.</summary>
public sealed class ShopItemBuyerCSO : ComposedSO
{
    public BuyingRequirementType requirementType;

    /// <summary>For <see cref="BuyingRequirementType.Currency"/>.</summary>
    public CurrencyCostCSO? currencyCost;

    /// <summary>For <see cref="BuyingRequirementType.Product"/>. Whoever pays for it has it, wherever they did.</summary>
    public CIAPTargetProduct? targetProduct;

    /// <summary>What reports call the video.</summary>
    public Mediation.RewardType rvType;

    /// <summary>How often the player can get it like this; as often as they like if left out.</summary>
    public CommonDailyCountLimiterCSO? limit;

    /// <summary>Raised when the item is paid for, before the caller of the purchase hears of it.</summary>
    public CallbackList<ShopItemBuyerCSO> OnBought { get; set; } = new();

    public BuyingRequirementType RequirementType => requirementType;

    public CurrencyCostCSO? CurrencyCost => currencyCost;

    public CIAPTargetProduct? TargetProduct => targetProduct;

    public CommonDailyCountLimiterCSO? Limit => limit;

    public bool IsOpen => Limit is null or { CanChangeDailyCount: true };

    /// <param name="purchased">Hears whether it worked, but for real money: only <see cref="OnBought"/> tells when that has come.</param>
    /// <param name="context">Where the player is, for reports on real money.</param>
    public void Purchase(Action<bool>? purchased, string? context = null)
    {
        if (requirementType == BuyingRequirementType.Product) TargetProduct?.TriggerPurchase(context);
        else if (requirementType == BuyingRequirementType.RV) Mediation.ShowRewardedVideoIfAvailable(rvType, End);
        else if (requirementType == BuyingRequirementType.Free) End(true);
        else if (currencyCost?.CalculateAffordable() == true)
        {
            currencyCost.SpendAttempt();
            End(true);
        }
        else End(false);

        void End(bool isPaid)
        {
            if (isPaid) Receive();
            purchased?.Invoke(isPaid);
        }
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(TargetProduct?.OnPurchased, Receive);
    }

    private void Receive()
    {
        Limit?.IncreaseDailyCount(1);
        OnBought.Invoke(this);
    }
}

/// <summary>Something that the shop sells. The player gets it in the first way that is open.</summary>
public class ShopItemCSO : ComposedSO, IDataWithPresenter
{
    /// <summary>For reports on what was spent, and on what came of it.</summary>
    public string analyticsContext = "shop", analyticsItem = "", analyticsRewardContext = "shop_item";

    [LocaleKey] public string displayName = "";
    public Sprite? picture;
    public List<ShopItemBuyerCSO> buyers = [];
    public View? itemView;

    public CallbackList<ShopItemCSO> OnCurrentBuyerChanged { get; set; } = new();

    public string DisplayName => T._(displayName);

    public IReadOnlyList<ShopItemBuyerCSO> Buyers => buyers;

    /// <summary>What the player gets; stands below it, unless a product brings it.</summary>
    public RewardBundleCSO? RewardBundle => ProductToBonus?.RewardBundle ?? OwnRewards;

    /// <summary>Where reports say that it comes from.</summary>
    protected virtual string RewardContext => analyticsRewardContext;

    protected virtual RewardBundleCSO? OwnRewards => OwnBundles.FirstOrDefault();

    protected IReadOnlyList<RewardBundleCSO> OwnBundles { get; private set; } = [];

    /// <summary>Gives the goods of a store product as soon as it is paid; null for other items.</summary>
    public virtual CIAPProductToBonus? ProductToBonus => null;

    /// <summary>The item is on the shelf only while this condition, which stands below it, is met.</summary>
    public ConditionGroupCSO? UnlockCondition { get; private set; }

    /// <summary>What the player reads before paying.</summary>
    public virtual IReadOnlyList<RewardValue> Goods => [.. (RewardBundle?.Rewards ?? []).Select(RewardValueListView_001.ToRewardValue)];

    /// <summary>The popup stays open after a purchase, so that the player can buy another one.</summary>
    public virtual bool IsSoldSingly => false;

    /// <summary>The player can make use of it.</summary>
    public virtual bool IsOffered => UnlockCondition is null or { Value: true };

    /// <summary>Null while the player can't get it.</summary>
    [field: Reset] public ShopItemBuyerCSO? CurrentBuyer { get; private set; }

    /// <summary>Runs until the item can be had again.</summary>
    public CooldownUntilTimeCSO? Pause => buyers.Find(static buyer => buyer.Limit != null)?.Limit!.CooldownUntilTime;

    public IPresenter? GetPresenter() => itemView == null ? null : new DynamicPresenterWithView(itemView);

    public void TryRefreshCurrentBuyer()
    {
        ShopItemBuyerCSO? buyer = FindBuyer();
        if (buyer == CurrentBuyer) return;
        CurrentBuyer = buyer;
        OnCurrentBuyerChanged.Invoke(this);
    }

    public virtual void AttemptPurchase() => Buy(CurrentBuyer, null);

    protected void Buy(ShopItemBuyerCSO? buyer, Action? onBought)
    {
        using ResourceContextual.AllScope report = new(analyticsContext, analyticsItem);
        buyer?.Purchase(isBought =>
        {
            if (isBought) onBought?.Invoke();
        });
    }

    protected virtual ShopItemBuyerCSO? FindBuyer() => buyers.Find(static buyer => buyer.IsOpen);

    /// <summary>Gives the player what was paid for.</summary>
    protected virtual void OnBought(ShopItemBuyerCSO buyer)
    {
        if (ProductToBonus != null) return;
        using RewardContextual.RewardContextScope context = new(RewardContext);
        RewardBundle?.GiveRewardsToSelectedWorld();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        OwnBundles = [.. this.GetChildren<RewardBundleCSO>()];
        UnlockCondition = this.GetChild<ConditionGroupCSO>();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (ShopItemBuyerCSO buyer in buyers)
        {
            Listen(buyer.OnBought, Receive);
            if (buyer.Limit is { } limit) Listen(limit.OnCanChangeDailyCountChanged, TryRefreshCurrentBuyer);
        }
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(UnlockCondition, OnUnlocked);
        TryRefreshCurrentBuyer();
    }

    /// <summary>Makes views look again, since the item may have come onto the shelf or gone.</summary>
    private void OnUnlocked() => OnCurrentBuyerChanged.Invoke(this);

    private void Receive(ShopItemBuyerCSO buyer)
    {
        OnBought(buyer);
        TryRefreshCurrentBuyer();
    }
}
