using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Shop;
using SmartSpawner;
using Varrow;
using Varrow.Idle;

/// <summary>Sells a kind of chest in the older shop. While the player has one that is closed, it opens that instead.</summary>
public sealed class ShopChestItemCSO : ComposedSO
{
    [Needed] public ChestCSO chest = null!;

    /// <summary>Given in place of a chest.</summary>
    public RewardCSO? substituteReward;

    /// <summary>Triggered by each chest that opens.</summary>
    public ActionCSO? chestClaimedAction;

    /// <summary>When it stands on the shelf; always, if left out.</summary>
    public BoolCSO? available;

    /// <summary>For reports.</summary>
    public string analyticsPlacement = "older_shop";

    public CallbackList<ShopChestItemCSO> OnOpenChest { get; set; } = new();

    /// <summary>Raised when a chest is paid for, and the player does not have it yet.</summary>
    public CallbackList<ShopChestItemCSO> OnPurchasingChest { get; set; } = new();

    public CallbackList<ShopChestItemCSO> OnPurchasedChest { get; set; } = new();

    public ChestCSO Chest => chest;

    public bool IsAvailable => available is not { Value: false };

    public bool IsOpening => chest.UnqueuedCount > 0 && substituteReward == null;

    public ShopChestItemPurchasingCSO? Purchasing { get; private set; }

    public IReadOnlyList<CurrencyCostCSO> Costs { get; private set; } = [];

    public void AttemptPurchase()
    {
        if (IsOpening) OpenChest();
        else Buy(() =>
        {
            if (substituteReward == null) OpenChest();
        });
    }

    /// <summary>Buys as many chests as can be paid, up to this number. What is in them is shown together.</summary>
    public void TryPurchaseBatch(int amount)
    {
        int bought = 0;
        for (int i = 0; i < amount && bought == i; i++) Buy(() => bought++);
        TryOpenBatch(bought);
    }

    public void TryOpenBatch(int amount)
    {
        List<ChestOpenResult> results = [];
        for (int i = 0; i < amount && chest.OpenChest(out ChestOpenResult? result); i++)
        {
            results.Add(result!);
            Report(result!);
            TellOpened();
        }
        if (results.Count > 0) chest.RegisterBatchOpenResult(results);
    }

    protected override void DoWakeUp()
    {
        Purchasing = this.GetChild<ShopChestItemPurchasingCSO>();
        Costs = [.. this.GetChildren<CurrencyCostCSO>()];
        base.DoWakeUp();
    }

    private void Buy(Action bought) => Purchasing?.HandlePurchase(isPaid =>
    {
        if (!isPaid) return;
        OnPurchasingChest.Invoke(this);
        if (substituteReward == null)
        {
            chest.AddChest(1);
            Analytics.OnGetItemChest(chest.ChestType, "shop");
        }
        else
        {
            substituteReward.GiveReward(World, null, out GivenRewardData given);
            if (CommonUI.Current is { } ui) substituteReward.SpawnUIFX(ui.Transform.Position, given, withAmountText: true);
            TellOpened();
        }
        bought();
        OnPurchasedChest.Invoke(this);
    });

    private void OpenChest()
    {
        chest.QueueOpenChest(1, Report);
        TellOpened();
    }

    private void TellOpened()
    {
        OnOpenChest.Invoke(this);
        chestClaimedAction?.TriggerAction();
    }

    private void Report(ChestOpenResult result) => RewardCommons.SendAnalyticsEvent_ChestOpen(result, analyticsPlacement);
}

/// <summary>How the chest above it is paid for: not at all while it is free, else with a video, or with all its costs together.</summary>
public sealed class ShopChestItemPurchasingCSO : ComposedSO
{
    public BoolCSO? canPurchaseCSO, isFreeCSO;
    public bool purchaseByRV;

    private ShopChestItemCSO _item = null!;

    /// <summary>Raised when the price of the chest changes, or the way to pay for it.</summary>
    public CallbackList<ShopChestItemPurchasingCSO> OnMetaChanged { get; set; } = new();

    public bool CanPurchase => canPurchaseCSO is not { Value: false };

    public bool IsFree => isFreeCSO is { Value: true };

    public bool PurchaseFromRV => purchaseByRV;

    /// <summary>The first currency that does not suffice for so many. Null if they can be paid.</summary>
    public Currency? FindMissing(int amount = 1) => IsFree || purchaseByRV ? null : _item.Costs.FindMissing(amount);

    /// <param name="completed">Hears whether it was paid.</param>
    public void HandlePurchase(Action<bool> completed)
    {
        if (!CanPurchase) completed(false);
        else if (IsFree) completed(true);
        else if (purchaseByRV) Mediation.ShowRewardedVideoIfAvailable(Mediation.RewardType.Chest, completed);
        else if (FindMissing() != null) completed(false);
        else
        {
            using (new GameFrameworkV1.ResourceContextual.AllScope(_item.analyticsPlacement, $"chest_{_item.Chest.ChestType}"))
                foreach (CurrencyCostCSO cost in _item.Costs) cost.SpendAttempt();
            completed(true);
        }
    }

    protected override void OnParentSet() => _item = RequireNearestParent<ShopChestItemCSO>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(canPurchaseCSO, TellMeta);
        Listen(isFreeCSO, TellMeta);
    }

    private void TellMeta() => OnMetaChanged.Invoke(this);
}

/// <summary>How often the chest above it was bought since it was set back.</summary>
public sealed class ShopChestDailyCountCSO : VariableDoubleCSO
{
    private ShopChestItemCSO _item = null!;

    public void IncreaseCount() => AddCurrentValue(1);

    protected override void OnParentSet() => _item = RequireNearestParent<ShopChestItemCSO>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(_item.OnPurchasingChest, IncreaseCount);
    }
}

/// <summary>Does something when the chest above it has been bought.</summary>
public abstract class AfterChestPurchaseCSO : ComposedSO
{
    private ShopChestItemCSO _item = null!;

    protected abstract void OnPurchased(ShopChestItemCSO item);

    protected override void OnParentSet() => _item = RequireNearestParent<ShopChestItemCSO>();

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(_item.OnPurchasedChest, OnPurchased);
    }
}

/// <summary>Starts a pause after a purchase, unless it was the last one of the day.</summary>
public sealed class DailyCountTimerTriggerCSO : AfterChestPurchaseCSO
{
    [Needed] public PresetDurationCooldownTimerCSO chestTime = null!;
    [Needed] public RemainingCSO dailyCountRemaining = null!;

    protected override void OnPurchased(ShopChestItemCSO item)
    {
        if (dailyCountRemaining.RemainingValue > 0) chestTime.StartTimer();
    }
}

/// <summary>The first free chest needs no video. Later ones do.</summary>
public sealed class FreeChest_FirstTimeNoRV_Toggler : AfterChestPurchaseCSO
{
    [Needed] public VariableBoolCSO isFirstTimeNoRV = null!;

    protected override void OnPurchased(ShopChestItemCSO item)
    {
        if (item.Purchasing is { IsFree: true }) isFirstTimeNoRV.SetCurrentValue(false);
    }
}

/// <summary>A chest on the shelf.</summary>
public class ShopChestItemView : ComposedSOView<ShopChestItemCSO>
{
    private const int MostAtOnce = 10;

    /// <summary>Lists all that one of them costs.</summary>
    public ISmartSpawner? costs;

    public ChestVisualConfigCSO? Look => Data?.Chest.VisualConfig;

    public int ChestAmount => Data?.Chest.UnqueuedCount ?? 0;

    public bool IsOpening => Data is { IsOpening: true };

    public bool IsFree => IsSold && Data!.Purchasing!.IsFree;

    public bool IsForVideo => IsSold && !IsFree && Data!.Purchasing!.PurchaseFromRV;

    public bool IsForMoney => IsSold && !IsFree && !IsForVideo;

    private bool IsSold => Data is { IsOpening: false, Purchasing.CanPurchase: true };

    /// <summary>What is there, or what the player can pay; of diamonds always the most, since there are more to be had.</summary>
    public int BatchAmount => Data is not { } item ? 0 : item.IsOpening ? Math.Min(ChestAmount, MostAtOnce)
        : item.Costs.Any(static cost => cost.Currency == Currency.Diamond) ? MostAtOnce
        : Enumerable.Range(1, MostAtOnce).TakeWhile(amount => item.Costs.Count > 0 && item.Purchasing?.FindMissing(amount) == null).Count();

    public bool ShouldShowBatchButton => BatchAmount > 1;

    /// <summary>Opens or buys the chest. If there are several, or it costs real money, the player confirms first.</summary>
    public void OnClick()
    {
        if (Data is not { } item) return;
        if (ChestAmount > 1 || IsForMoney) PopupController.Open<ShopChestConfirmationPopup>(item);
        else item.AttemptPurchase();
    }

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Data?.Chest.OnCountChanged, TriggerChangedAll);
        Listen(Data?.Purchasing?.OnMetaChanged, TriggerChangedAll);
        ListCosts(costs, 1);
    }

    protected void ListCosts(ISmartSpawner? list, int amount)
    {
        if (list == null || Data is not { IsOpening: false } item) return;
        list.SmartSpawn(item.Costs.Select(cost => new DynamicCost(cost.Cost * amount, cost.Currency)));
        EndWith(list.SmartDespawn);
    }
}

/// <summary>So much of a currency.</summary>
public sealed record DynamicCost(double Cost, Currency Currency);

public sealed class DynamicCostView : View<DynamicCost>
{
    public double Amount => Data?.Cost ?? 0;

    public Sprite? CurrencyIcon => Data == null ? null : GameConfig.Instance.GetCurrencyInfo(Data.Currency)?.Icon;
}

public sealed class ShopChestConfirmationPopup : Popup
{
    [Needed] public ShopChestItemView_InConfirmationPopup mainView = null!;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        mainView.Setup((data as ShopChestItemCSO)!);
        EndWith(mainView.TearDown);
    }
}

/// <summary>Sells or opens one or several.</summary>
public sealed class ShopChestItemView_InConfirmationPopup : ShopChestItemView
{
    /// <summary>Lists all that a batch costs.</summary>
    public ISmartSpawner? batchCosts;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        ListCosts(batchCosts, BatchAmount);
    }

    public void One() => Take(1, static item => item.AttemptPurchase());

    public void Batch()
    {
        int amount = BatchAmount;
        Take(amount, item =>
        {
            if (item.IsOpening) item.TryOpenBatch(amount);
            else item.TryPurchaseBatch(amount);
        });
    }

    private void Take(int amount, Action<ShopChestItemCSO> take)
    {
        if (Data is not { } item) return;
        if (!item.IsOpening && item.Purchasing?.FindMissing(amount) is { } missing)
        {
            MissingMoney.Tell(missing, Input.Pointer);
            return;
        }
        GetInParents<Popup>()?.OnCloseButtonClicked();
        take(item);
    }
}
