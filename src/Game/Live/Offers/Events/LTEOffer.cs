using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;

[Flags]
public enum LTEOfferType
{
    Normal = 1,
    LuckyNumber = 2,
    BizPoint = 4,
    Dice = 8,
}

/// <summary>A bundle that is sold in the world of a live event.</summary>
public interface ILTEOffer : IBundleOffer
{
    LTEOfferType OfferType { get; }
    bool IsActive { get; }

    /// <summary>The offer's time is over, and the player gets to see it once more.</summary>
    bool IsLastChance { get; }

    /// <summary>In seconds since 1970.</summary>
    double ActivateTimestamp { get; }

    VariableDoubleCSO BoughtCount { get; }
    RemainingCSO RemainingPurchase { get; }
    ILTEOfferVisualConfig VisualConfig { get; }
    CallbackList<ILTEOffer> OnStateChanged { get; }
    CallbackList<ILTEOffer> OnActivated { get; }

    /// <summary>Raised just before the offer's popup is queued.</summary>
    CallbackList<ILTEOffer> OnPopupTriggered { get; }

    /// <summary>The player has read it.</summary>
    void OnPopupClosed();
}

/// <summary>Begins by a condition while the player is at the event, and ends after a time, when it is sold out, or when the makers say so.</summary>
public class LTEOffer : ComposedSO, ILTEOffer, ILTEOfferSystemElement
{
    private const float CheckInterval = 0.5f;

    public LTEOfferType offerType = LTEOfferType.Normal;
    [Needed] public CIAPTargetProduct targetProduct = null!;
    [Needed] public RewardBundleCSO rewardBundle = null!;

    /// <summary>How often it can be bought, in words.</summary>
    [LocaleKey] public string limit = "Offer/Once";

    /// <summary>Says among the contents that it has begun in this event.</summary>
    public VariableBoolCSO? offerTriggered;

    /// <summary>Begins it; without one it begins with the event.</summary>
    public BoolCSO? triggerCondition;

    /// <summary>Opens it by itself; never, if left out.</summary>
    public BoolCSO? popupCondition;

    public int popupTrigerLimitCount = 1;

    /// <summary>Takes turns with others on the button beside the world.</summary>
    public bool showInMainUIBtn;

    /// <summary>A total of 0 never ends.</summary>
    [Needed] public RemainingCSO remainingPurchase = null!;
    [Needed] public VariableDoubleCSO boughtCount = null!;

    /// <summary>Several sell the same product: goods come only from the one where the purchase began.</summary>
    public bool needTracking = true;

    /// <summary>The offer ends with its time. Otherwise it waits for its last chance.</summary>
    public bool deactivateOnExpired;

    /// <summary>Has its end, if there is one.</summary>
    public TargetTimeCSO? expireTime;

    /// <summary>How many seconds the offer lasts.</summary>
    public double duration;

    /// <summary>The makers can't switch it off.</summary>
    public bool unaffectedByRemote;

    public bool enable = true;

    [Saved("PopupTriggerCount")] private int _popupTriggeredCount;
    private bool _isSwitchedOff;

    /// <summary>The player has closed its last chance. It ends as soon as nobody pays for it any more.</summary>
    [Reset] private bool _isLetGo;

    public CallbackList OnOfferChanged { get; set; } = new();
    public CallbackList<ILTEOffer> OnStateChanged { get; set; } = new();
    public CallbackList<ILTEOffer> OnActivated { get; set; } = new();
    public CallbackList<ILTEOffer> OnPopupTriggered { get; set; } = new();

    [field: Saved("Active")] public bool IsActive { get; private set; }

    [field: SavedMoment("ActivateTimestamp")] public double ActivateTimestamp { get; private set; }

    [field: Reset] public bool IsLastChance { get; private set; }

    public ILTEOfferVisualConfig VisualConfig { get; private set; } = null!;

    public LTEOfferType OfferType => offerType;

    public CIAPTargetProduct TargetProduct => targetProduct;

    public RewardBundleCSO RewardBundle => rewardBundle;

    public VariableDoubleCSO BoughtCount => boughtCount;

    public RemainingCSO RemainingPurchase => remainingPurchase;

    public string Limit => T._(limit);

    string IShopOffer.Title => VisualConfig.DisplayName;

    string IShopOffer.About => VisualConfig.BonusString;

    Sprite? IShopOffer.Picture => VisualConfig.BannerSprite;

    bool IShopOffer.IsOffered => IsActive;

    public double RemainingTime => Math.Max(0, SecondsLeft ?? 0);

    /// <summary>Before the triggers, which may begin it at once.</summary>
    double ILTEOfferSystemElement.ResetOrder => -1;

    private double? SecondsLeft => expireTime == null ? null : expireTime.TargetTime - expireTime.CurrentTime;

    private bool IsExpired => SecondsLeft < 0;

    private bool IsDisabled => _isSwitchedOff || !enable;

    private bool IsHere => World.Activated;

    /// <summary>What is reported of the time that was left.</summary>
    private long Timer => (long)(SecondsLeft ?? -1) * TimeSpan.TicksPerSecond;

    public bool AllowBuyMore() => remainingPurchase.TotalValue <= 0 || remainingPurchase.Value > 0;

    /// <summary>Switches the offer on or off by word of the makers, from the next start on.</summary>
    public void SetRemoteOverrided(bool isOn) => _isSwitchedOff = !isOn && !unaffectedByRemote;

    public void Open()
    {
        this.Report(Analytics.OnOfferClicked, Timer);
        if (VisualConfig.Popup is { } own) PopupController.Open(own, this);
        else PopupController.Open<ILTEOfferPopup>(this);
    }

    public void OnOfferDisplayed()
    {
        PopupQueuer.Instance.Remove(entry => entry.data == this);
        this.Report(Analytics.OnOfferShown, Timer);
    }

    public void OnPopupClosed() => _isLetGo |= IsLastChance;

    public void TryActivate()
    {
        if (IsDisabled || IsActive || !IsHere || !AllowBuyMore() || triggerCondition is { Value: false }) return;
        offerTriggered?.SetCurrentValue(true);
        (IsActive, IsLastChance, _isLetGo, ActivateTimestamp) = (true, false, false, GameplayStatics.CurrentTime);
        if (duration > 0) expireTime!.SetCustomTargetTimeFromNow(duration);
        Tell();
        OnActivated.Invoke(this);
        Logger.Log<LTEOffer>("Activated offer {0}", Name);
    }

    /// <summary>Queues the offer's popup if that may still open by itself. The offer need not have begun.</summary>
    public void TryTriggerPopup()
    {
        if (IsDisabled || !IsHere || popupCondition is not { Value: true } || _popupTriggeredCount >= popupTrigerLimitCount) return;
        IsLastChance |= IsExpired;
        if (PopupQueuer.Instance.HasQueuedAny(entry => entry.data == this)) return;
        OnPopupTriggered.Invoke(this);
        _popupTriggeredCount++;
        PopupQueuer.Entry entry = VisualConfig.Popup is { } own ? new(own) : new(typeof(ILTEOfferPopup));
        entry.data = this;
        PopupQueuer.Instance.Queue(entry);
    }

    public void TryDeactivate()
    {
        if (!IsActive || !IsDisabled && AllowBuyMore() && !(IsExpired && !this.IsInHands)) return;
        IsActive = false;
        PopupQueuer.Instance.Remove(entry => entry.data == this);
        Tell();
        Logger.Log<LTEOffer>("Deactivated offer {0}", Name);
    }

    /// <summary>Forgets the last event, so that the offer can come again in the next.</summary>
    public void ResetData()
    {
        (IsActive, IsLastChance, _isLetGo, ActivateTimestamp, _popupTriggeredCount) = (false, false, false, 0, 0);
        offerTriggered?.SetCurrentValue(false);
        boughtCount.SetCurrentValue(0);
        expireTime?.SetCustomTargetTime(0);
        PopupQueuer.Instance.Remove(entry => entry.data == this);
        Tell();
    }

    protected override void DoWakeUp()
    {
        if (expireTime == null != duration <= 0) throw Failure($"{this} needs both an end and a duration, or neither");
        VisualConfig = RequireChild<ILTEOfferVisualConfig>();
        base.DoWakeUp();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(targetProduct.OnBeforePurchaseTriggered, TrackPurchase);
        Listen(EventDispatcher.News(EventType.PurchaseStart), OnPurchaseStarted);
        Listen(targetProduct.OnPurchased, Receive);
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryActivate();
        TryTriggerPopup();
        if (IsDisabled) TryDeactivate();
        Listen(World.OnActivationChanged, OnWorldActivated);
        Listen(triggerCondition, TryActivate);
        Listen(popupCondition, TryTriggerPopup);
        Listen(Updater.Every(CheckInterval), CheckTime);
    }

    private void CheckTime()
    {
        if ((deactivateOnExpired || _isLetGo) && IsExpired) TryDeactivate();
    }

    private void OnWorldActivated()
    {
        TryActivate();
        TryTriggerPopup();
    }

    private void OnPurchaseStarted(object? product)
    {
        // What was given up here is now bought elsewhere.
        if (product is string id && id == targetProduct.ProductID && !targetProduct.IsBeginning) LTEOfferPurchaseTracker.Instance?.Forget(this);
    }

    private void TrackPurchase()
    {
        // While somebody else is paid, the store doesn't listen.
        if (needTracking && Store.Instance.ProductUnderWay == null) LTEOfferPurchaseTracker.Instance?.TryTrackPurchase(this);
    }

    private void Receive()
    {
        if (needTracking && LTEOfferPurchaseTracker.Instance?.TryConsumePurchase(this) == false) return;
        using (new RewardContextual.RewardContextScope("iap_" + targetProduct.ProductID)) rewardBundle.GiveRewardsToSelectedWorld();
        boughtCount.SetCurrentValue(boughtCount.Value + 1);
        this.Report(Analytics.OnOfferPurchased, Timer);
        TryDeactivate();
        if (IsActive) Tell();
    }

    private void Tell()
    {
        OnStateChanged.Invoke(this);
        OnOfferChanged.Invoke();
    }
}

/// <summary>How an offer looks.</summary>
public sealed class ILTEOfferVisualConfig : ComposedSO
{
    /// <summary>In place of <see cref="displayName"/>, if it says anything.</summary>
    public StringCSO? displayNameCSO;

    [LocaleKey] public string displayName = "";

    /// <summary>What is special about it, in a few words.</summary>
    [LocaleKey] public string bonusString = "";

    /// <summary>Sells it; the one that all share, if left out.</summary>
    public ILTEOfferPopup? popup;

    /// <summary>The picture behind the goods in the offer's popup.</summary>
    public SceneObject? popupBackgroundPrefab;

    /// <summary>A manager who is in it.</summary>
    public Supervisor? featuredSupervisor;

    /// <summary>Shows it in lists; without one it isn't there.</summary>
    public SceneObject? bannerPrefab;

    public Sprite? bannerSprite;

    public string DisplayName => displayNameCSO?.Value is { Length: > 0 } name ? name : T._(displayName);

    public string BonusString => T._(bonusString);

    public ILTEOfferPopup? Popup => popup;

    public SceneObject? PopupBackgroundPrefab => popupBackgroundPrefab;

    public Supervisor? FeaturedSupervisor => featuredSupervisor;

    public bool HasBanner => bannerPrefab != null;

    public SceneObject? BannerPrefab => bannerPrefab;

    public Sprite? BannerSprite => bannerSprite;
}
