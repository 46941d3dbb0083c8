using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using OstrelExtra.Times;
using Varrow;
using Varrow.Idle;

namespace PiggyBank_v3;

/// <summary>
/// A pig that gets a share of what the player spends and boosts. When it is full, it can be bought, and a larger one comes. Each lives for some
/// weeks; seasons say when new ones come.
/// </summary>
public sealed class PiggyBankV3Manager : ComposedSO, IShopOffer
{
    private const float CheckInterval = 1;

    [LocaleKey] public string displayName = "";
    public Sprite? picture;

    /// <summary>Pigs come only while it holds.</summary>
    [Needed] public BoolCSO isAvailable = null!;

    /// <summary>Whoever has no advertisements has larger pigs.</summary>
    [Needed] public IsVIPCSO isVIPCSO = null!;

    public PiggyBankV3SeasonConfig seasonConfig = new();

    /// <summary>In the order in which they come.</summary>
    public List<PiggyBankV3PigUnitConfig> pigs = [];

    /// <summary>The first one follows on the last. Else there is none until the next season.</summary>
    public bool repeatable = true;

    [Saved("SeasonCycleIndex")] private int _season;
    [Saved("CurrentPigUnitIndex")] private int _index;
    [SavedMoment("StartTime")] private double _startTime;

    public CallbackList OnOfferChanged { get; set; } = new();

    /// <summary>Null while there is none.</summary>
    public PiggyBankV3PigUnitConfig? CurrentPig => _startTime > 0 ? pigs.ElementAtOrDefault(_index) : null;

    [field: Saved("Accumulated")] public double Accumulated { get; private set; }

    [field: Saved("TotalBreakCount")] public int TotalBreakCount { get; private set; }

    public double Capacity => CurrentPig is { } pig ? CapacityOf(pig) : 0;

    public bool IsFull => CurrentPig != null && Accumulated >= Capacity;

    public double EndTime => CurrentPig is { } pig ? _startTime + pig.duration.Seconds : 0;

    public bool IsOffered => CurrentPig != null && isAvailable.Value;

    public string Title => T._(displayName);

    public string About => T._(IsFull ? "Piggy/Must you" : Accumulated > 0 ? "Piggy/Yum" : "Piggy/Hello");

    public Sprite? Picture => picture;

    public string ButtonText => IsFull ? CurrentPig!.product.Product?.LocalizedPriceString ?? "" : $"{Math.Floor(Accumulated)} / {Capacity}";

    bool IShopOffer.CanBuy => IsFull;

    /// <summary>The player has the popup before them, or is paying.</summary>
    private bool IsInHands => PopupController.Instance?.Container?.Popups.Any(static popup => popup is PiggyBankV3Popup) == true
        || CurrentPig is { } pig && Store.Instance?.IsBuying(pig.product.ProductID) == true;

    public void Open() => PopupController.Instance?.Show<PiggyBankV3Popup>(data: this, dismissCurrent: false);

    protected override void DoResume()
    {
        base.DoResume();
        foreach (PiggyBankV3PigUnitConfig pig in pigs) Listen(pig.product.OnPurchased, () => Break(pig));
        Listen(isAvailable, Check);
        Listen(isVIPCSO, OnOfferChanged.Invoke);
        Listen(UniversalActionManager.News<CurrencySpendAction>(), OnSpent);
        Listen(UniversalActionManager.News<MachineMicroBoostedAction>(), () => Add(CurrentPig?.diamondsForEachMachineBoost ?? 0));
        Listen(Updater.Every(CheckInterval), Check);
        Check();
    }

    private double CapacityOf(PiggyBankV3PigUnitConfig pig) => isVIPCSO.Value ? pig.capacityVip : pig.capacityNormal;

    private void OnSpent(CurrencySpendAction spent)
    {
        if (spent.Currency == Currency.Diamond) Add(spent.Amount * CurrentPig?.diamondsForEachDiamondSpend ?? 0);
    }

    internal void Add(double diamonds)
    {
        if (CurrentPig == null || IsFull || diamonds <= 0) return;
        if (Accumulated == 0) Analytics.OnPiggyBankV3SaveStart(this);
        Accumulated = Math.Min(Accumulated + diamonds, Capacity);
        OnOfferChanged.Invoke();
        if (!IsFull) return;
        Analytics.OnPiggyBankV3SaveFinish(this);
        if (!IsInHands) PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(PiggyBankV3Popup)) { data = this });
    }

    /// <summary>Whoever has paid for a pig gets what is in a full one, whatever has become of it meanwhile.</summary>
    private void Break(PiggyBankV3PigUnitConfig pig)
    {
        double diamonds = CapacityOf(pig);
        using (new RewardContextual.RewardContextScope("piggy_bank")) RewardCommons.GiveAndShow(World, new(RewardType.Diamond, diamonds));
        if (pig != CurrentPig) return;
        TotalBreakCount++;
        _index = repeatable ? (_index + 1) % pigs.Count : _index + 1;
        End();
    }

    private void End()
    {
        (_startTime, Accumulated) = (0, 0);
        PopupQueuer.Instance.Remove(entry => entry.data == this);
        Check();
        OnOfferChanged.Invoke();
    }

    private void Check()
    {
        if (CurrentPig != null)
        {
            if (GameplayStatics.CurrentTime <= EndTime || IsInHands) return;
            _index = 0;
            End();
            return;
        }
        if (!isAvailable.Value || seasonConfig.FindCycle(GameplayStatics.CurrentTime) is not { } season) return;
        if (season != _season) (_season, _index) = (season, 0);
        if (_index >= pigs.Count) return;
        _startTime = GameplayStatics.CurrentTime;
        OnOfferChanged.Invoke();
    }
}

/// <summary>When pigs come: for some time, and again and again.</summary>
public sealed class PiggyBankV3SeasonConfig
{
    /// <summary>Of the first season.</summary>
    public TimePicker startTime = new();

    /// <summary>Of each.</summary>
    public TimeSpanPicker duration = 1;

    /// <summary>From one start to the next; 0 if one follows on the other for ever.</summary>
    public TimeSpanPicker interval = 0;

    /// <returns>Which season it is; null between two.</returns>
    public int? FindCycle(double now)
    {
        if (interval.Seconds <= 0) return 0;
        double since = now - startTime.GetTimeAsSecondFromEpoch();
        return since % interval.Seconds < duration.Seconds ? (int)(since / interval.Seconds) : null;
    }
}

/// <summary>One kind of pig.</summary>
public sealed class PiggyBankV3PigUnitConfig
{
    /// <summary>How large it is, in reports.</summary>
    public string nameTag = "";

    public TimeSpanPicker duration = 28 * 86_400;
    public double diamondsForEachDiamondSpend = 2, diamondsForEachMachineBoost = 1;
    public double capacityNormal, capacityVip;

    /// <summary>Breaks it.</summary>
    [Needed] public CIAPTargetProduct product = null!;
}
