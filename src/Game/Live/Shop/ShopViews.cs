using Engine;
using KZRA.Core;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Shop;

/// <summary>Which shop is open, and what the player came for.</summary>
public sealed record Shop2024PopupData(ShopManagerCSO ShopManager, ShopSectionType? Section = null);

/// <summary>A shop with all its sections below each other. Without data it is the main one of the world.</summary>
public sealed class Shop2024Popup : Popup
{
    private const float ScrollSeconds = 0.35f;

    [Needed] public View<ShopPageCSO> pageView = null!;
    [Needed] public SmartSpawner.ASmartListSpawner sections = null!;
    [Needed] public UiScroll scroll = null!;

    private Shop2024PopupData? _shown;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _shown = data as Shop2024PopupData ?? (ShopManagerCSO.Find(ShopManagerType.MainShop) is { } shop ? new(shop) : null);
        pageView.Setup(_shown?.ShopManager.Pages.FirstOrDefault());
    }

    protected override void OnShown()
    {
        base.OnShown();
        Analytics.LogEvent(Analytics.ClientFlags.All, "game_shop_enter");
        if (_shown?.Section is { } type && pageView.Data?.Sections.FirstOrDefault(section => section.SectionType == type) is { } section) ScrollTo(section);
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        pageView.TearDown();
        _shown = null;
    }

    private void ScrollTo(ShopSectionCSO section)
    {
        if (sections.DataToView.GetValueOrDefault(section) is not SceneComponent { UiRect: { } place }) return;
        scroll.TweenPosition(UIUtils.CalculateScrollNormalized(scroll, place, RectPivot.TopMid, RectPivot.TopMid), ScrollSeconds);
    }
}

public sealed class ShopPageCSOView : View<ShopPageCSO>
{
    public IReadOnlyList<ShopSectionCSO>? Sections => Data?.Sections;

    protected override void Follow(ShopPageCSO data, bool follow)
    {
        if (follow) data.OnSectionsChanged += OnSectionsChanged;
        else data.OnSectionsChanged -= OnSectionsChanged;
    }

    private void OnSectionsChanged(ShopPageCSO page) => TriggerChanged_List();
}

/// <summary>Only shows what stands on it.</summary>
public sealed class ShopSectionCSOView : View<ShopSectionCSO>;

public sealed class ShopSectionWithItemsCSOView : View<ShopSectionWithItemsCSO>
{
    public IReadOnlyList<ShopItemCSO>? Items => Data?.Items.Where(static item => item.IsOffered).ToList();
}

/// <summary>A button that leads to the shop, with its badge.</summary>
public sealed class ShopManagerCSOView_OpenPopup : View<ShopManagerCSO>
{
    public NotiGroupCSO? Noti => Data?.Noti;

    public void OpenPopup()
    {
        if (Data != null) PopupController.Instance?.Show<Shop2024Popup>(data: new Shop2024PopupData(Data));
    }
}

/// <summary>A chest on the shelf, and how the player gets it.</summary>
public class ShopItemChestCSOView : View<ShopItemChestCSO>
{
    public ChestVisualConfigCSO? Look => Data?.Chest.VisualConfig;

    public CooldownUntilTimeCSO? Pause => (Data as ShopItemFreeChestCSO)?.CooldownUntilTime;

    /// <summary>So many are there to be opened.</summary>
    public int ChestAmount => Data?.Chest.UnqueuedCount ?? 0;

    public bool IsOpenChestMode => ChestAmount > 0;

    public bool IsForFree => Data?.CurrentBuyer?.RequirementType == BuyingRequirementType.Free;

    public bool IsForVideo => Data?.CurrentBuyer?.RequirementType == BuyingRequirementType.RV;

    public bool IsForMoney => Cost != null;

    public bool IsWaiting => !IsOpenChestMode && Data is { CurrentBuyer: null };

    public double Price => Cost?.Cost ?? 0;

    public Sprite? PriceIcon => Cost == null ? null : GameConfig.Instance?.GetCurrencyInfo(Cost.Currency)?.Icon;

    protected CurrencyCostCSO? Cost => Data?.CurrentBuyer is { RequirementType: BuyingRequirementType.Currency } buyer ? buyer.CurrencyCost : null;

    /// <summary>What is closed opens, what costs nothing comes; before paying, the player reads what is inside.</summary>
    public void OnItemClicked()
    {
        if (Data == null) return;
        if (IsForMoney) OpenDetails();
        else Data.AttemptPurchase();
    }

    public void OpenDetails() => PopupController.Instance?.Show<ShopItemChestTransactionConfirmationPopup>(data: Data, dismissCurrent: false);

    protected override void Follow(ShopItemChestCSO data, bool follow)
    {
        if (follow)
        {
            data.OnCurrentBuyerChanged += OnBuyerChanged;
            data.Chest.OnCountChanged += OnCountChanged;
        }
        else
        {
            data.OnCurrentBuyerChanged -= OnBuyerChanged;
            data.Chest.OnCountChanged -= OnCountChanged;
        }
    }

    private void OnBuyerChanged(ShopItemCSO item) => TriggerChangedAll();

    private void OnCountChanged(ChestCSO chest) => TriggerChangedAll();
}

/// <summary>Tells what is in a chest, and sells one or several.</summary>
public sealed class ShopItemChestTransactionConfirmationPopup : MVCViewPopup<ShopItemChestCSO>;

public sealed class ShopItemChestCSOView_InConfirmationPopup : ShopItemChestCSOView
{
    private const int MostAtOnce = 10;

    /// <summary>What the player can pay; of diamonds always the most, since there are more to be had.</summary>
    public int BatchAmount => Cost switch
    {
        null => 0,
        { Currency: Currency.Diamond } => MostAtOnce,
        { Cost: var price } cost => (int)Math.Min(MostAtOnce, cost.GetHas() / Math.Max(price, 1)),
    };

    public double BatchPrice => Price * BatchAmount;

    public bool ShouldShowBatchButton => BatchAmount > 1;

    public void BuyOne() => Buy(1);

    public void BuyBatch() => Buy(BatchAmount);

    private void Buy(int amount)
    {
        if (Data is not { } item || Cost is not { } cost) return;
        if (cost.GetHas() < cost.Cost * amount)
        {
            MissingMoney.Tell(cost.Currency, UiRect!.MiddleTop());
            return;
        }
        GetInParents<Popup>()?.OnCloseButtonClicked();
        item.PurchaseBatch(amount);
    }
}
