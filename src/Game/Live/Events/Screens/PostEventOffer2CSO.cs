using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Pellmark.Variant;
using Varrow;
using Varrow.Idle;

/// <summary>
/// A last offer behind the prizes of a live event. Who got all of them can buy more for real money; who missed few can buy the last one for diamonds.
/// What may be paid for already stays until it is bought or another event ends: a payment can arrive late.
/// </summary>
public sealed class PostEventOffer2CSO : AssetContent, IShopOffer
{
    private const string RewardsKey = "PersistentRewards";
    private const int MostMissing = 3;

    /// <summary>In seconds.</summary>
    public double duration = 86_400;

    /// <summary>Diamonds for each prize that was missed.</summary>
    public double missingPrice = 150;

    /// <summary>What the player buys.</summary>
    [Needed] public CIAPTargetProduct targetProduct = null!;

    /// <summary>What the player buys in its place if the offer has cards of one of these managers.</summary>
    public CIAPTargetProduct? targetProduct_19_99;

    /// <inheritdoc cref="targetProduct_19_99"/>
    public List<Supervisor> supervisorsWithPrice_19_99 = [];

    /// <summary>What reports call the offer.</summary>
    public string analyticContext = "";

    /// <summary>While it isn't met, nothing is offered for real money.</summary>
    public AConditionCSO? maySell;

    /// <summary>What whoever got all prizes can buy; the other bundle is for the later variants of the test.</summary>
    public MoneyBundle firstBundle = new(), laterBundle = new();

    public SplitTest? splitTest;

    [SavedMoment("EndTime")] private double _endTime;

    /// <summary>The event behind whose prizes it is.</summary>
    [Saved("Event")] private string _eventID = "";

    [Reset] private readonly List<RewardValue> _rewards = [];

    public CallbackList OnOfferChanged { get; set; } = new();

    /// <summary>In diamonds; 0 for real money.</summary>
    [field: Saved("Price")] public double Price { get; private set; }

    public IReadOnlyList<RewardValue> Rewards => _rewards;

    string IShopOffer.Title => T._(Price > 0 ? "Event/So close" : "Event/One for the road");

    string IShopOffer.About => T._(LookFor<string>(Price > 0 ? "UI__Event__Waited" : "UI__Event__Insists") ?? "");

    string IShopOffer.ButtonText => Price > 0 ? string.Format(T._("Offer/X diamonds"), Price) : GetActualTargetProduct().Product?.LocalizedPriceString ?? "";

    Sprite? IShopOffer.Picture => LookFor<Sprite>("UI__Event__Host");

    /// <summary>How the world of its event looks.</summary>
    public VariantConfig? AppearanceVariant => GameEventManager.Instance?.WorldGameEvents is { } all
        ? (all.FirstOrDefault(known => known.id == _eventID) ?? all.FirstOrDefault())?.world?.AppearanceVariant : null;

    public double RemainingTime => Math.Max(0, _endTime - GameplayStatics.CurrentTime);

    public bool IsOffered => _rewards.Count > 0 && RemainingTime > 0 && (Price > 0 || maySell is not { Meets: false });

    public void Open() => PopupController.Open<EventPostOffer2Popup>(this);

    public CIAPTargetProduct GetActualTargetProduct() =>
        targetProduct_19_99 != null && _rewards.Exists(reward => reward.Supervisor is { } manager && supervisorsWithPrice_19_99.Contains(manager))
            ? targetProduct_19_99 : targetProduct;

    /// <summary>Makes the offer that fits, if any does.</summary>
    /// <param name="reached">How many prizes the player has reached.</param>
    public void SetOffer(WorldGameEvent ended, int reached)
    {
        // A prize that the game doesn't know of any more counts like the others.
        int missing = Math.Max(0, ended.MilestoneCount - reached);
        if (missing > MostMissing || ended.MilestoneConfigs.LastOrDefault() is not { } last)
        {
            _endTime = 0;
            OnOfferChanged.Invoke();
            return;
        }
        (Price, _eventID) = (missing * missingPrice, ended.id);
        _endTime = GameplayStatics.CurrentTime + duration;
        _rewards.Clear();
        _rewards.AddRange(missing > 0 ? [new(last.PreviewReward)] : Bundle(last.PreviewReward));
        OnOfferChanged.Invoke();
    }

    /// <summary>Buys the missed prizes for diamonds.</summary>
    /// <returns>False if there are too few, or nothing is left to buy.</returns>
    public bool TryBuy()
    {
        if (Price == 0 || _rewards.Count == 0 || World.Main is not { } world || world.Diamond < Price) return false;
        using (new ResourceContextual.AllScope(analyticContext, null)) world.SpendDiamond(Price);
        Give();
        SaveLoadStatics.RequestSave(SaveRequestSource.ClaimEvent);
        return true;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(EventDispatcher.News(EventType.PurchaseSuccess), OnPurchased);
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        PersistentRewardValue.SaveList(data, RewardsKey, _rewards);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        _rewards.AddRange(PersistentRewardValue.LoadList(data, RewardsKey));
    }

    private T? LookFor<T>(string key) where T : class =>
        (AppearanceVariant?.FindEntry(key) ?? VariantManager.Instance?.DefaultVariant?.FindEntry(key))?.GetValue<T>();

    private IEnumerable<RewardValue> Bundle(GivingRewardData last)
    {
        MoneyBundle sold = splitTest is { ActiveVariantIndex: > 0 } ? laterBundle : firstBundle;
        return [new(last with { Amount = sold.lastPrizes * last.Amount }), .. sold.others];
    }

    private void OnPurchased(object? bought)
    {
        if (!Equals(bought, targetProduct.ProductID) && !Equals(bought, targetProduct_19_99?.ProductID)) return;
        // A player who has paid gets the rewards, even if this device has never known the offer.
        if (_rewards.Count == 0 || Price > 0)
        {
            _rewards.Clear();
            _rewards.AddRange(Bundle(new() { Type = RewardType.EventRandomLegendCardGen, Amount = 1 }));
        }
        Give();
    }

    private void Give()
    {
        List<GivenRewardData> given = [];
        using (new RewardContextual.RewardContextScope(analyticContext))
        {
            foreach (RewardValue reward in _rewards)
            {
                reward.GiveReward(World.Main, out GivenRewardData one);
                given.Add(one);
            }
        }
        _rewards.Clear();
        _endTime = 0;
        OnOfferChanged.Invoke();
        RewardDisplayUI.Current?.Enqueue(new(RewardCommons.MergeGivenRewards(given)));
    }

    /// <summary>The last prize of the event again, and something with it.</summary>
    public sealed class MoneyBundle
    {
        /// <summary>By how much the last prize is multiplied.</summary>
        public int lastPrizes = 1;

        public List<RewardValue> others = [];
    }
}

/// <summary>What is offered, for how much and for how long.</summary>
public sealed class PostEventOffer2CSOView : View<PostEventOffer2CSO>
{
    public IReadOnlyList<RewardValue>? Rewards => Data?.Rewards;

    public CIAPTargetProduct? TargetProduct => Data?.GetActualTargetProduct();

    public VariantConfig? AppearanceVariant => Data?.AppearanceVariant;

    public bool IsForMoney => Data is { Price: 0 };

    public double Price => Data?.Price ?? 0;

    /// <summary>A tap while the popup closes behind the purchase does nothing.</summary>
    public void Buy()
    {
        if (Data is { Rewards.Count: > 0 } offer && !offer.TryBuy()) NotEnoughDiamondPopup.OpenPopup();
    }

    protected override void Follow(PostEventOffer2CSO data) => Listen(data.OnOfferChanged, TriggerChangedAll);
}

/// <summary>Sells the prizes that were missed. It stays open when the time is over, so that the player can finish reading.</summary>
public sealed class EventPostOffer2Popup : MVCViewPopup<PostEventOffer2CSO>
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(ViewData?.OnOfferChanged, CloseIfBought);
    }

    private void CloseIfBought()
    {
        if (ViewData is { Rewards.Count: 0 }) RequestDismiss();
    }
}
