public static partial class Mediation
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
}
