using Engine;

/// <summary>Advertisements. Players without them are rewarded at once.</summary>
[DeclaredOnly]
public static class Mediation
{
    public enum AdType
    {
        Banner = 0,
        Interstitial = 1,
        Rewarded = 2,
    }

    /// <summary>For what a video is watched. Reports and the advertisers know it by this name.</summary>
    public enum RewardType
    {
        None = 0,
        Offline = 1,
        Gold = 2,
        Speed = 3,
        Power = 4,
        Spin = 5,
        ShopDiamond = 6,
        TimeTravel = 7,
        CostReduce = 8,
        VipInvestor = 9,
        MoreLogs = 10,
        InstantOrders = 11,
        VipOrder = 12,
        FlashSale = 13,
        Chest = 14,
        SpecialOrder = 15,
        MissionExtraDiamond = 16,
        RentForklift = 17,
        RenewConstructionOrders = 200,
        SkipConstructionPart = 201,
        SkipConstructionSite = 202,
        VillageOffline = 300,
        VillageX2Coin = 301,
        MinigameContinue = 400,
        XmasGiftBoxOpen = 500,
        XmasSnowflakeFree = 501,
        SpecialDelivery = 600,
        EasterEgg = 650,
        WinterDice = 651,
        MondayOffer = 652,
        MoreGears = 700,
        MoreMaterials = 800,
    }
    /// <summary>Only for those that fill the screen.</summary>
    public static event Action<AdType>? AdShown { add { } remove { } }

    public static event Action<AdType>? AdDismissed { add { } remove { } }

    /// <summary>Null until it is initialised.</summary>
    public static AbstractMediation? Client => null;

    public static bool SdkInitialized => false;

    public static bool IsAdShowing => false;

    public static bool ShouldShowAds => false;

    public static bool IsRewardedAvailable => false;

    /// <summary>The player need not watch any in this world.</summary>
    public static bool AdFree => false;

    /// <summary>How many videos the player has watched for a reward.</summary>
    public static int WatchVideoCount => 0;

    public static void Initialize(bool loadAdAfterInit) { }

    public static void ShouldRequestLoadAds() { }

    public static void OnApplicationPause(bool pause) { }

    /// <param name="onDismissed">The player closed it too early.</param>
    public static void ShowRewardedVideo(RewardType type, Action? onRewarded, Action? onDismissed = null) { }

    /// <summary>Tells the player if there is none.</summary>
    public static void ShowRewardedVideoIfAvailable(RewardType type, Action? onRewarded, Action? onDismissed = null, Action? onNoAds = null) { }
}
