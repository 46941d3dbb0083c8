using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.MVCxSpawner;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Shop;

public enum ShopManagerType
{
    MainShop = 1,
    VillageShop = 2,
}

public enum ShopPageType
{
    NormalShop = 0,
    VillageShop = 1,
}

/// <summary>Where something stands in the shop follows from its page's <see cref="ShopSectionTypeDisplayOrderConfig"/>.</summary>
public enum ShopSectionType
{
    NoAds = 1,
    CardStore_New = 30,

    /// <summary>The offers of a great sale.</summary>
    Offers_BlackFriday = 510,
    ChestsManagerCard = 700,
    ChestsVillage = 800,
    ChestsOutfit = 810,
    AdTickets = 900,
    BizPoint = 1100,
    Diamonds = 1200,
    TimeSkips = 1300,
    Statue = 1400,
}

/// <summary>A shop. Its buttons wear the badge of its child.</summary>
public sealed class ShopManagerCSO : ComposedSO
{
    public ShopManagerType shopManagerType = ShopManagerType.MainShop;

    /// <summary>The pages of the shop. It opens on the first.</summary>
    public List<ShopPageCSO> pages = [];

    public ShopManagerType ShopManagerType => shopManagerType;

    /// <summary>The pages that the player can open now.</summary>
    public IReadOnlyList<ShopPageCSO> Pages => pages.FindAll(static page => page.IsOffered);

    public NotiGroupCSO Noti { get; private set; } = null!;

    public ShopPageCSO? FindPage(ShopPageType type) => Pages.FirstOrDefault(page => page.ShopPageType == type);

    /// <summary>Null if there is none where the player is.</summary>
    public static ShopManagerCSO? Find(ShopManagerType type)
    {
        World? here = World.Shown;
        return ContentSearch.All<ShopManagerCSO>()
            .FirstOrDefault(shop => shop.ShopManagerType == type && shop.World == here);
    }

    protected override void DoWakeUp()
    {
        Noti = RequireChild<NotiGroupCSO>();
        base.DoWakeUp();
    }
}

/// <summary>Features can add sections of their own.</summary>
public sealed class ShopPageCSO : ComposedSO
{
    public ShopPageType shopPageType;
    [LocaleKey] public string displayName = "";

    /// <summary>The picture above the shelves.</summary>
    public Sprite? awning;

    /// <summary>The page is shown while this holds; always, if left out.</summary>
    public BoolCSO? condition;

    public List<ShopSectionCSO> initialSections = [];
    public ShopSectionTypeDisplayOrderConfig? displayOrderMapping;

    private readonly List<ShopSectionCSO> _sortedSections = [];

    public CallbackList<ShopPageCSO> OnSectionsChanged { get; set; } = new();

    public ShopPageType ShopPageType => shopPageType;

    public string DisplayName => T._(displayName);

    public bool IsOffered => condition is not { Value: false };

    public IReadOnlyList<ShopSectionCSO> Sections => _sortedSections;

    /// <summary>Behind those of the same place.</summary>
    public void AddShopSection(ShopSectionCSO section)
    {
        if (_sortedSections.Contains(section)) return;
        int order = OrderOf(section), place = _sortedSections.FindIndex(other => OrderOf(other) > order);
        _sortedSections.Insert(place < 0 ? _sortedSections.Count : place, section);
        OnSectionsChanged.Invoke(this);
    }

    public void RemoveShopSection(ShopSectionCSO section)
    {
        _sortedSections.Remove(section);
        OnSectionsChanged.Invoke(this);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _sortedSections.Clear();
        foreach (ShopSectionCSO section in initialSections) AddShopSection(section);
    }

    private int OrderOf(ShopSectionCSO section) => displayOrderMapping?.GetDisplayOrder(section.SectionType) ?? 0;
}

public sealed class ShopSectionTypeDisplayOrderConfig : AssetContentSaveless
{
    public List<ShopSectionType> displayOrder = [];

    /// <summary>Types that are not listed come last.</summary>
    public int GetDisplayOrder(ShopSectionType type) => displayOrder.IndexOf(type) is var place and >= 0 ? place : displayOrder.Count;
}

/// <summary>Something under a heading. Its view shows all there is to it.</summary>
public class ShopSectionCSO : ComposedSO, IDataWithPresenter
{
    public ShopSectionType sectionType;
    public View? sectionView;

    /// <summary>The section is shown while this holds; always, if left out.</summary>
    public BoolCSO? condition;

    public ShopSectionType SectionType => sectionType;

    public virtual bool IsOffered => condition is not { Value: false };

    /// <summary>Something there costs nothing just now.</summary>
    public virtual bool HasGift => false;

    public IPresenter? GetPresenter() => sectionView == null ? null : new DynamicPresenterWithView(sectionView);
}

public sealed class ShopSectionWithItemsCSO : ShopSectionCSO
{
    public List<ShopItemCSO> items = [];

    public IReadOnlyList<ShopItemCSO> Items => items;

    public override bool IsOffered => base.IsOffered && items.Exists(static item => item.IsOffered);

    public override bool HasGift => items.Exists(static item => item.IsOffered
        && item is ShopItemChestCSO { IsOpenChestMode: true } or { CurrentBuyer.RequirementType: BuyingRequirementType.Free });
}
