using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Qxv.AssetManager;

namespace Varrow;

/// <summary>Sells one product for a time, perhaps cheaper than usual. Its <see cref="OfferManager"/> saves it.</summary>
[BeginsAfter(typeof(BoolCSO), typeof(OfferTokenProvider))]
public partial class ProductOffer : AssetContent, IValueTrigger, ISplitTestEventTrigger
{
    public enum State
    {
        /// <summary>The player doesn't get this offer.</summary>
        Rejected = -1,
        Waiting = 0,
        Activated = 1,

        /// <summary>The time is over, but it can still be had until the player has seen it once more.</summary>
        LastChance = 2,
        Expired = 3,
        Purchased = 4,
    }

    /// <summary>Reports and saved progress know it by this.</summary>
    public string key = "";

    [LocaleKey] public string nameKey = "";

    /// <summary>Whether the product can be bought at the normal price before the offer begins, and after its end.</summary>
    public bool availableOnWaiting, availableOnExpired = true;

    public bool hasLastChance = true;

    /// <summary>Reports hear each time that it is shown.</summary>
    public bool repeatedShowEvent = true;

    /// <summary>The offer ends with the purchase of any product of the same category, not only of its own.</summary>
    public bool categoryPurchase = true;

    public bool ignoreAnalytics;

    /// <summary>The offer belongs to the world of a live event.</summary>
    public bool forLte;

    /// <summary>Whether the offer may open by itself, and whether it may get the button beside the world.</summary>
    public bool popupNotice = true, bannerNotice = true;

    /// <summary>What is special about it, such as "2x".</summary>
    public string bonusString = "";

    /// <summary>What its button looks like.</summary>
    public AssetSelector overrideOfferButton = new();

    /// <summary>How large its button is.</summary>
    public ButtonVisualConfig buttonVisualConfig = new();

    /// <summary>Pictures of it, and of a manager who is in it.</summary>
    public AssetSelector bannerSelector = new(), supervisorSelector = new();

    public AConditionCSO? rejectCondition;

    /// <summary>Players for whom the offer was rejected get it once the reason is gone.</summary>
    public bool shouldResetIfRejectConditionFalse;

    /// <summary>Asked at the start of the game only.</summary>
    public ScriptableCondition? prerequisite;

    /// <summary>Begins the offer when it is met. Without it, another feature must begin the offer.</summary>
    public ScriptableCondition? triggerCondition;

    public MaterialOfferProvider? hooker;

    public OfferTokenSelector offerTokenSelector = new();

    /// <summary>In seconds.</summary>
    public KeyedValueSelector offerDuration = new();

    /// <summary>Ids of what it sells normally, and while it runs.</summary>
    public KeyedValueSelector product = new(), productSale = new();

    private static readonly string[] Categories = ["State", "TimeSinceFirstTouch"];

    private readonly List<IOfferVisualInterceptor> _visualInterceptors = [];

    public event Action<int, double>? ValueChanged;

    /// <summary>Raised with the state that the offer had before.</summary>
    public CallbackList<ProductOffer, State> StateChanged { get; set; } = new();

    /// <summary>Raised twice a second while the offer runs.</summary>
    public CallbackList<ProductOffer> TimerChanged { get; set; } = new();

    public CallbackList<ProductOffer, Inventory.Product> OfferPurchased { get; set; } = new();

    /// <summary>Raised each time that the player sees the offer. Reports may hear only of the first time.</summary>
    public CallbackList OnShown { get; set; } = new();

    public CallbackList<Inventory.Product, IReadOnlyDictionary<string, string>> OnPurchaseValidated { get; set; } = new();

    [field: Saved("state")] public State CurrentState { get; private set; }

    [field: SavedMoment("startTime", WasLocal = true)] public double StartTime { get; private set; }

    [field: SavedMoment("endTime", WasLocal = true)] public double EndTime { get; private set; }

    [field: Saved("showEventSent")] public bool ShowEventSent { get; private set; }

    /// <summary>Names the last run of the offer in reports.</summary>
    [field: Saved("token")] public string TrackingToken { get; private set; } = "";

    /// <summary>When the player first had it among their offers.</summary>
    [field: SavedMoment("touchTime", WasLocal = true)] public double FirstTouchTime { get; private set; }

    /// <summary>The milliseconds that were left when the last purchase began.</summary>
    public long PurchaseTimer { get; private set; }

    public string DisplayName => T._(nameKey);

    public Sprite? OverrideOfferButton =>
        _visualInterceptors.Select(other => other.GetOverrideButtonSprite(this)).FirstOrDefault(static picture => picture != null)
            ?? AssetSelector.UseValue<Sprite>(overrideOfferButton);

    public Sprite? Banner => AssetSelector.UseValue<Sprite>(bannerSelector);

    public Sprite? Supervisor => AssetSelector.UseValue<Sprite>(supervisorSelector);

    /// <summary>What it costs normally.</summary>
    public Inventory.Product? Product => Find(product);

    /// <summary>What is sold now.</summary>
    public Inventory.Product? EffectiveProduct => Find(OnSale ? productSale : product);

    public bool OnSale => CurrentState is State.Activated or State.LastChance;

    public bool Available => OnSale || CurrentState == State.Waiting && availableOnWaiting || CurrentState == State.Expired && availableOnExpired;

    /// <summary>The player has what it sells, wherever they bought it.</summary>
    public virtual bool Purchased => HasBought(product, productSale);

    /// <summary>The offer can run again each time that its token changes.</summary>
    public bool MultiplePurchases => !offerTokenSelector.Token.constant;

    /// <summary>Negative once the time is over.</summary>
    public double RemainingTime => EndTime - GameplayStatics.CurrentTime;

    public double OfferDuration => offerDuration.DoubleValue;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    protected override bool DoHasPersistentData => false;

    double IValueTrigger.GetValue(int category) => category switch
    {
        0 => (double)CurrentState,
        1 => GameplayStatics.CurrentTime - FirstTouchTime,
        _ => 0,
    };

    string IValueTrigger.GetDescription(int category, double value) => category switch
    {
        0 => $"State {(State)value}",
        1 => $"FirstTouch: {value}",
        _ => "",
    };

    /// <summary>Asks it first what the button looks like.</summary>
    public void AddVisualInterceptor(IOfferVisualInterceptor other)
    {
        RemoveVisualInterceptor(other);
        _visualInterceptors.Add(other);
    }

    public void RemoveVisualInterceptor(IOfferVisualInterceptor other) => _visualInterceptors.Remove(other);

    /// <summary>A purchase of it is one of the offer.</summary>
    public bool ProductOfConcern(Inventory.Product bought) => categoryPurchase ? bought.Category == Product?.Category : ContainsProduct(bought.id);

    /// <summary>Whether the offer sells it, at whatever price.</summary>
    public virtual bool ContainsProduct(string id) => id == product.StringValue || id == productSale.StringValue;

    protected bool HasBought(KeyedValueSelector normal, KeyedValueSelector sale) =>
        categoryPurchase ? Find(normal)?.CategoryPurchased == true : Find(normal)?.Purchased == true || Find(sale)?.Purchased == true;

    protected static Inventory.Product? Find(KeyedValueSelector id) => Inventory.Instance.Find(id.StringValue);
}

public sealed class ButtonVisualConfig
{
    public Vector2 buttonSize = new(140, 140);

    /// <summary>Around its picture: left, bottom, right, top.</summary>
    public Vector4 iconOffset;
}

/// <summary>Lends an offer its own look for a while.</summary>
public interface IOfferVisualInterceptor
{
    /// <returns>Null if it has none for this offer.</returns>
    Sprite? GetOverrideButtonSprite(ProductOffer offer);
}

/// <summary>Lets an offer sell something else each time it runs.</summary>
public sealed class MaterialOfferProvider : AssetContentSaveless, IKeyedValueProvider
{
    private const string DrawnKey = "material_offer_product_id";

    /// <summary>The products among which one is drawn.</summary>
    public KeyedValueSelector[] values = [];

    public string[] Keys { get; } = ["product_id", "product_id_regular"];

    public object Get(string key) => Preferences.GetText(DrawnKey) is { Length: > 0 } drawn ? drawn : values[0].Value;

    internal void Draw() => Preferences.SetText(DrawnKey, values[GameRandom.Range(0, values.Length)].StringValue!);
}
