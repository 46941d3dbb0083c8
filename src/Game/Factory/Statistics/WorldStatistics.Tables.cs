using static Brackwen.StatisticsFeature.WorldStatistic;

namespace Brackwen.StatisticsFeature;

public sealed partial class WorldStatistics
{
    /// <summary>What lasts, with the name in save files.</summary>
    private static readonly Dictionary<WorldStatistic, string> SaveKeys = new()
    {
        [TreesChopped] = "TotalTreeChopped",
        [TreesPlanted] = "TotalTreePlanted",
        [OrdersProcessed] = "TotalOrderProcessed",
        [BizUpgradedCount] = "TotalBizUpgradedCount",
        [DiamondSpent] = "TotalDiamondSpent",
        [BizPointSpent] = "TotalBizPointSpent",
        [FreeChestsOpened] = "TotalFreeChestOpened",
        [PremiumChestsOpened] = "TotalPremiumChestOpened",
        [BizChestOpened] = "TotalBizChestOpened",
        [ForestLogTransported] = "TotalForestLogTransported",
        [SellPackageTransported] = "TotalSellPackageTransported",
        [OrdersAccepted] = "TotalOrderAccepted",
        [CardsCollected] = "TotalCardsCollected",
        [CashEarned] = "TotalCashEarned",
        [DiamondEarned] = "TotalDiamondEarned",
        [BizPointEarned] = "TotalBizPointEarned",
        [PackagesProduced] = "TotalPackageProduced",
        [ConstructionOrderAccepted] = "TotalConstructionOrderAccepted",
        [ConstructionOrderCompleted] = "TotalConstructionOrderCompleted",
        [ConstructionOrderClaimed] = "TotalConstructionOrderClaimed",
        [ConstructionStarted] = "TotalConstructionStarted",
        [ConstructionCompleted] = "TotalConstructionCompleted",
        [ConstructionShipped] = "TotalConstructionShipped",
        [BlueprintUnlocks] = "TotalBlueprintUnlocks",
        [BlueprintEvolves] = "TotalBlueprintEvolves",
        [BlueprintPieceCollect] = "TotalBlueprintPieceCollected",
        [FlashConstructionOrderAccepted] = "TotalFlashConstructionOrderAccepted",
        [FlashConstructionOrderCompleted] = "TotalFlashConstructionOrderCompleted",
        [FlashConstructionOrderClaimed] = "TotalFlashConstructionOrderClaimed",
        [SupervisorUpgradeTimes] = "TotalSupervisorUpgradeTimes",
        [VillageCoinEarned] = "TotalVillageCoinEarned",
        [VillageCoinSpent] = "TotalVillageCoinSpent",
        [VillageChestOpened] = "TotalVillageChestOpened",
        [BlueprintChestOpened] = "TotalBlueprintChestOpened",
        [EasterEggEarned] = "TotalEasterEggEarned",
        [EasterEggSpent] = "TotalEasterEggSpent",
        [WorkshopChestOpened] = "TotalWorkshopChestOpened",
        [VillageBuildingUpgraded] = "TotalVillageBuildingUpgrades",
        [LegendaryChestOpened] = "TotalLegendaryChestOpened",
        [NewpassChestOpened] = "TotalNewpassChestOpened",
        [RareTreeChestOpened] = "TotalRareTreeChestOpened",
        [PremiumTreeChestOpened] = "TotalPremiumTreeChestOpened",
        [Village2ChestOpened] = "TotalVillage2ChestOpened",
        [Blueprint2ChestOpened] = "TotalBlueprint2ChestOpened",
        [TotalSmallItemChestOpened] = "TotalSmallItemChestOpened",
        [TotalBigItemChestOpened] = "TotalBigItemChestOpened",
        [TotalEventItemChestOpened] = "TotalEventItemChestOpened",
        [TotalHalloweenItemChestOpened] = "TotalHalloweenItemChestOpened",
        [TotalXmasItemChestOpened] = "TotalXmasItemChestOpened",
    };

    /// <summary>Statistics that hold amounts. All others are whole numbers.</summary>
    private static readonly HashSet<WorldStatistic> Amounts =
    [
        DiamondSpent, BizPointSpent, CashEarned, DiamondEarned, BizPointEarned, ReputationEarned, ReputationSpent, VillageCoinEarned,
        VillageCoinSpent,
        EasterEggEarned, EasterEggSpent,
    ];

    private static readonly Dictionary<ChestType, WorldStatistic> Chests = new()
    {
        [ChestType.Free] = FreeChestsOpened, [ChestType.MissionFree] = FreeChestsOpened,
        [ChestType.Golden] = PremiumChestsOpened, [ChestType.RvFakeGolden] = PremiumChestsOpened,
        [ChestType.MissionGolden] = PremiumChestsOpened,
        [ChestType.Biz] = BizChestOpened, [ChestType.MissionBiz] = BizChestOpened,
        [ChestType.Workshop] = WorkshopChestOpened,
        [ChestType.Village] = VillageChestOpened, [ChestType.Village_2] = Village2ChestOpened,
        [ChestType.Blueprint] = BlueprintChestOpened, [ChestType.RvFakeBlueprint] = BlueprintChestOpened,
        [ChestType.Blueprint_2] = Blueprint2ChestOpened, [ChestType.RvFakeBlueprint_2] = Blueprint2ChestOpened,
        [ChestType.Legendary] = LegendaryChestOpened, [ChestType.Newpass] = NewpassChestOpened,
        [ChestType.RareTree] = RareTreeChestOpened, [ChestType.PremiumTree] = PremiumTreeChestOpened,
        [ChestType.SmallItem] = TotalSmallItemChestOpened, [ChestType.BigItem] = TotalBigItemChestOpened,
        [ChestType.DeluxeItem] = TotalEventItemChestOpened, [ChestType.HalloweenItem] = TotalHalloweenItemChestOpened,
        [ChestType.XmasItem] = TotalXmasItemChestOpened,
    };

    /// <summary>The chests that missions and reports mean by "all chests".</summary>
    private static readonly WorldStatistic[] CountedChests =
        [.. Chests.Values.Distinct().Except([WorkshopChestOpened, PremiumTreeChestOpened])];
}
