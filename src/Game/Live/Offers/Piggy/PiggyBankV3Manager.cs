using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace PiggyBank_v3;

/// <summary>
/// A pig that gets a share of what the player spends and boosts. When it is full, it can be bought, and a larger one comes. Each lives for some
/// weeks, also when its season ends; seasons say when new ones come.
/// </summary>
[BeginsAfter(typeof(LTEOfferPayerGroupCSO))]
public sealed class PiggyBankV3Manager : ComposedSO, IShopOffer
{
    private const float CheckInterval = 1;

    [LocaleKey] public string displayName = "";
    public Sprite? picture, fullPicture;

    /// <summary>Pigs come only while it holds.</summary>
    [Needed] public BoolCSO isAvailable = null!;

    /// <summary>Pigs are larger for players who have bought off advertisements.</summary>
    [Needed] public IsVIPCSO isVIPCSO = null!;

    public PiggyBankV3SeasonConfig seasonConfig = new();

    /// <summary>The first one that is for the player counts.</summary>
    public List<PiggyBankV3PigGroupConfig> groupConfigs = [];

    /// <summary>Says who counts as a payer. Without it nobody does.</summary>
    public LTEOfferPayerGroupCSO? payerGroup;

    [Saved("SeasonCycleIndex")] private int _season;
    [Saved("CurrentPigUnitIndex")] private int _index;

    /// <summary>When the first pig came. The others are of the same group, whatever the player pays for them.</summary>
    [Saved("CurrentPayerType")] private LTEOfferPayerGroupCSO.PayerTypes _payerType;

    [SavedMoment("StartTime")] private double _startTime;

    public CallbackList OnOfferChanged { get; set; } = new();

    /// <summary>Called before the next pig comes. Listeners show how it breaks; if there are none, its diamonds fly at once.</summary>
    public CallbackList OnBreaking { get; set; } = new();

    /// <summary>Null while there is none.</summary>
    public PiggyBankV3PigUnitConfig? CurrentPig => _startTime > 0 ? Group?.configs.ElementAtOrDefault(_index) : null;

    [field: Saved("Accumulated")] public double Accumulated { get; private set; }

    [field: Saved("TotalBreakCount")] public int TotalBreakCount { get; private set; }

    public double Capacity => CurrentPig is { } pig ? CapacityOf(pig) : 0;

    public bool IsFull => CurrentPig != null && Accumulated >= Capacity;

    public double EndTime => CurrentPig is { } pig ? _startTime + pig.Duration : 0;

    public bool IsOffered => CurrentPig != null && isAvailable.Value;

    public string Title => T._(displayName);

    public string About => T._(IsFull ? "Piggy/Must you" : Accumulated > 0 ? "Piggy/Yum" : "Piggy/Hello");

    public Sprite? Picture => IsFull ? CurrentPig!.fullIcon ?? fullPicture : CurrentPig?.icon ?? picture;

    public string ButtonText => IsFull ? CurrentPig!.product.Product?.LocalizedPriceString ?? "" : $"{Math.Floor(Accumulated)} / {Capacity}";

    bool IShopOffer.CanBuy => IsFull;

    private PiggyBankV3PigGroupConfig? Group => groupConfigs.Find(group => group.payerTypes.Count == 0 || group.payerTypes.Contains(_payerType));

    /// <summary>The player has the popup before them, or is paying.</summary>
    private bool IsInHands => PopupController.Opened.Any(static popup => popup is PiggyBankV3Popup)
        || CurrentPig is { } pig && Store.Instance.IsBuying(pig.product.ProductID);

    public void Open() => PopupController.Open<PiggyBankV3Popup>(this);

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Store.Instance.Purchased, OnPurchased);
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
        if (IsInHands) return;
        PopupQueuer.Instance.Queue(new PopupQueuer.Entry(typeof(PiggyBankV3Popup)) { data = this, outlastsTrips = true, isOver = () => !IsFull });
    }

    /// <summary>Pays out the full capacity of the pig that was bought, even if that pig is gone by now.</summary>
    private void OnPurchased(string product)
    {
        // Several groups may have pigs of one price.
        if (groupConfigs.SelectMany(static group => group.configs).Prepend(CurrentPig)
            .FirstOrDefault(pig => pig?.product.ProductID == product) is not { } pig) return;
        RewardValue savings = new(RewardType.Diamond, CapacityOf(pig));
        bool isWatched = pig == CurrentPig && OnBreaking.Callbacks is { Count: > 0 };
        using (new RewardContextual.RewardContextScope("piggy_bank"))
        {
            if (isWatched) savings.GiveReward(World, out _);
            else RewardCommons.GiveAndShow(World, savings);
        }
        if (pig != CurrentPig) return;
        TotalBreakCount++;
        _index++;
        OnBreaking.Invoke();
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
        if (season != _season || Group is { Repeatable: true } group && _index >= group.configs.Count) (_season, _index) = (season, 0);
        if (_index == 0) _payerType = payerGroup?.PayerType ?? default;
        if (Group == null || _index >= Group.configs.Count) return;
        _startTime = GameplayStatics.CurrentTime;
        OnOfferChanged.Invoke();
    }
}
