using Engine;
using KZRA.Core.MVC;
using OstrelExtra;
using OstrelExtra.MonoAnim;
using Varrow;
using Varrow.Idle;

/// <summary>What the older shop has for a world.</summary>
public sealed record ShopViewData(World World, ShopConfig? Config)
{
    public IReadOnlyList<TimeTravelData> TimeTravels => World.Shop?.TimeTravels ?? [];

    public IReadOnlyList<TimeTravelData> VillageTravels => World.VillageManager?.Shop?.TimeTravels ?? [];

    public IReadOnlyList<ShopConfig.Item> DiamondBizPoints => Config?.bizPoints ?? [];

    /// <summary>The chests that the shop sells, in their order.</summary>
    public IReadOnlyList<ShopChestItemCSO> Chests => [.. World.Shop?.Children.OfType<ShopChestItemCSO>().Where(static item => item.IsAvailable) ?? []];

    public IReadOnlyList<ShopItem> Items => [.. World.Shop?.Children.OfType<ShopItem>() ?? []];
}

public sealed class ShopView : View<ShopViewData>
{
    public IReadOnlyList<TimeTravelData>? TimeTravels => Data?.TimeTravels;

    public IReadOnlyList<ShopConfig.Item>? DiamondBizPoints => Data?.DiamondBizPoints;

    public IReadOnlyList<ShopChestItemCSO>? Chests => Data?.Chests;

    public IReadOnlyList<ShopItem>? Items => Data?.Items;

    public int VisibleChestCount => Data?.Chests.Count ?? 0;

    public IReadOnlyList<TimeTravelData>? VillageTravels => Data?.VillageTravels;

    /// <summary>Locked while nobody lives there.</summary>
    public bool HasVillageTab => Village != null;

    public bool ShowVillageTabBtn => Village is { IsAvailable: true };

    public bool ShowFakeVillageTabBtn => Village is { IsAvailable: false };

    /// <summary>What is missing until then: first a workshop, then a house.</summary>
    public bool FakeVillageTooltip_BuildWS => ShowFakeVillageTabBtn && Data!.World.ConstructionManager is not { SiteModule.IsSiteBuilt: true };

    public bool FakeVillageTooltip_VillageAvail => ShowFakeVillageTabBtn && !FakeVillageTooltip_BuildWS;

    private VillageManager? Village => Data?.World.VillageManager;

    protected override void Follow(ShopViewData data) => Listen(Village?.OnAvailableChanged, TriggerChangedAll);
}

/// <summary>The shop before <see cref="Shop.Shop2024Popup"/>.</summary>
public sealed class ShopPopup : Popup
{
    [Needed] public ShopView view = null!;
    [Needed] public UiScroll scroll = null!;
    public ShopConfig? config;

    /// <summary>Where its chests stand.</summary>
    public UiRect? chests;

    private const float Delay = 0.1f, Seconds = 0.3f;

    /// <summary>Leads to the chests, and has something there catch the eye.</summary>
    public void ScrollAndNoticeChest(string noticeAnimStr)
    {
        if (!chests.Exists()) return;
        this.Delay(Delay, () => scroll.TweenPosition(UIUtils.CalculateScrollNormalized(scroll, chests, RectPivot.TopMid, RectPivot.TopMid), Seconds)
            .OnCompleted(() => MonoAnimRunner.Iterate(scroll.Object, noticeAnimStr, includeInactive: false, static anim => anim.Run())));
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        view.Setup(World.Shown is { } world ? new(world, config) : null);
        EndWith(view.TearDown);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Analytics.LogEvent(Analytics.ClientFlags.All, "game_shop_enter");
    }
}
