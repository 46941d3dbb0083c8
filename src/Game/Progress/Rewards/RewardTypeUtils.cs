/*
 * Answers questions about a reward type from fixed tables and number ranges: whether it is a
 * chest, a card or a currency, which chest it stands for, and where it belongs in lists. The
 * tables are filled once, and the static constructor derives the list of types, the set of chests
 * and the display order from them; after that the queries only read. WorldRewardProcessingManager
 * checks registrations against it, and RewardsAreGiven asks it about chests. GetNewChest and
 * GetChestThatHolds go one step further and fetch a chest from the given world.
 */
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>What kinds of rewards there are among the types, and what they stand for.</summary>
public static class RewardTypeUtils
{
    /// <summary>
    /// IsHolidayCurrency goes by this list alone and doesn't ask Currencies, so a new holiday type
    /// has to be added here to count as one.
    /// </summary>
    public static readonly IReadOnlyList<RewardType> HolidayRewardTypes =
    [
        RewardType.EasterEgg_Old, RewardType.HalloweenCandy, RewardType.HalloweenPumpkin, RewardType.XmasSnowflake, RewardType.EasterEgg_2023,
        RewardType.Xmas2023Token, RewardType.Xmas2024Snowflake,
    ];

    /// <summary>Chests that can't be kept: they open as soon as they are given, in this order.</summary>
    public static readonly IReadOnlyList<RewardType> InstantOpenChestTypes =
    [
        RewardType.LegendaryChest, RewardType.NewpassChest, RewardType.RareTreeChest, RewardType.PremiumTreeChest, RewardType.MissionFreeChest,
        RewardType.MissionPremiumChest, RewardType.MissionBizChest, RewardType.ItemChestSmall, RewardType.ItemChestBig, RewardType.ItemChestDeluxe,
        RewardType.ItemChestHalloween, RewardType.ItemChestXmas,
    ];

    /// <summary>Types that come first in every list.</summary>
    public static readonly IReadOnlyList<RewardType> PrioritizedDisplayRewards =
        [RewardType.LegendaryCard, RewardType.LegendaryChest, RewardType.Diamond, RewardType.Reputation];

    /// <summary>Types whose rewards are decided by processors that have registered for them.</summary>
    public static readonly IReadOnlySet<RewardType> ProcessorTypes = new HashSet<RewardType>
    {
        RewardType.SaleCardGen, RewardType.WorkshopCardGen, RewardType.RareTreeCardGen, RewardType.Village1CardGen, RewardType.Blueprint1PieceGen,
        RewardType.ProductionCardGen, RewardType.Village2CardGen, RewardType.Blueprint2PieceGen, RewardType.LegendaryCardGen,
        RewardType.EventRandomLegendCardGen, RewardType.SetManagerLevel, RewardType.SetVillageBuildingLevel, RewardType.SetFactoryPrestige,
        RewardType.UnlockVillageIsland, RewardType.UnlockWorkshop,
    };

    /// <summary>
    /// The keys also become ChestTypes, so an entry added here makes its type a chest for IsChest
    /// as well as for GetChestType. Whether the chest opens at once is kept apart, in
    /// InstantOpenChestTypes.
    /// </summary>
    private static readonly Dictionary<RewardType, ChestType> ChestTypesByReward = new()
    {
        [RewardType.FreeChest] = ChestType.Free,
        [RewardType.PremiumChest] = ChestType.Golden,
        [RewardType.BizChest] = ChestType.Biz,
        [RewardType.WorkshopChest] = ChestType.Workshop,
        [RewardType.MissionFreeChest] = ChestType.MissionFree,
        [RewardType.MissionPremiumChest] = ChestType.MissionGolden,
        [RewardType.MissionBizChest] = ChestType.MissionBiz,
        [RewardType.LegendaryChest] = ChestType.Legendary,
        [RewardType.NewpassChest] = ChestType.Newpass,
        [RewardType.VillageChest] = ChestType.Village,
        [RewardType.BlueprintChest] = ChestType.Blueprint,
        [RewardType.VillageChest2] = ChestType.Village_2,
        [RewardType.BlueprintChest2] = ChestType.Blueprint_2,
        [RewardType.RareTreeChest] = ChestType.RareTree,
        [RewardType.PremiumTreeChest] = ChestType.PremiumTree,
        [RewardType.ItemChestSmall] = ChestType.SmallItem,
        [RewardType.ItemChestBig] = ChestType.BigItem,
        [RewardType.ItemChestDeluxe] = ChestType.DeluxeItem,
        [RewardType.ItemChestHalloween] = ChestType.HalloweenItem,
        [RewardType.ItemChestXmas] = ChestType.XmasItem,
    };

    /// <summary>The chests that hold what else is left open.</summary>
    private static readonly Dictionary<RewardType, ChestType> ChestsByContents = new()
    {
        [RewardType.RareTreeCardGen] = ChestType.RareTree,
        [RewardType.Village1CardGen] = ChestType.Village,
        [RewardType.Village2CardGen] = ChestType.Village_2,
        [RewardType.Blueprint2PieceGen] = ChestType.Blueprint,
    };

    /// <summary>
    /// The lower the place, the earlier in the list. A type that is missing here, such as None,
    /// gets int.MaxValue from GetDisplayOrderIndex and so comes last.
    /// </summary>
    private static readonly Dictionary<RewardType, int> DisplayOrderIndex;

    /// <summary>
    /// Runs after the field initializers, so the tables it reads are already filled. AllTypes must
    /// be set before DisplayOrderIndex, which is built from it.
    /// </summary>
    static RewardTypeUtils()
    {
        AllTypes = [.. Enum.GetValues<RewardType>().Where(static type => type != RewardType.None).Order()];
        // Chest is added by hand because it is of no particular kind and has no entry in the
        // table. IsChest is therefore true for it, while GetChestType gives -1.
        ChestTypes = new HashSet<RewardType>(ChestTypesByReward.Keys) { RewardType.Chest };
        // Union keeps only the first occurrence, so the prioritized types take places 0 to 3 and
        // don't return with AllTypes: LegendaryCard gets 0, Reputation 3, and the lowest-numbered
        // of the others 4. With Concat they would occur twice, and ToDictionary throws on a
        // repeated key.
        DisplayOrderIndex = PrioritizedDisplayRewards.Union(AllTypes).Select(static (type, place) => (type, place))
            .ToDictionary(static at => at.type, static at => at.place);
    }

    /// <summary>All types, in the order of their numbers.</summary>
    public static IReadOnlyList<RewardType> AllTypes { get; }

    public static IReadOnlySet<RewardType> ChestTypes { get; }

    public static bool IsCurrency(RewardType rt) => GetCurrency(rt) != Currency.None;

    /// <summary>
    /// A type that Currencies has no entry for becomes Currency.None, which is the value that
    /// IsCurrency tests against.
    /// </summary>
    public static Currency GetCurrency(RewardType rt) => Currencies.Of(rt)?.Currency ?? Currency.None;

    /// <summary>
    /// Gear is answered before the lookup, so its result doesn't depend on Currencies. The rest are
    /// looked up and then converted, None included.
    /// </summary>
    public static CurrencyType_2025 GetCurrency2025(RewardType rt) =>
        rt == RewardType.Gear ? CurrencyType_2025.Gear : GetCurrency(rt).ToCurrency2025();

    public static bool IsHolidayCurrency(RewardType rt) => HolidayRewardTypes.Contains(rt);

    public static bool IsChest(RewardType rewardType) => ChestTypes.Contains(rewardType);

    public static bool IsInstantOpenChest(RewardType rewardType) => InstantOpenChestTypes.Contains(rewardType);

    /// <summary>-1 if it is no chest, or of no kind in particular.</summary>
    public static ChestType GetChestType(RewardType rewardType) => ChestTypesByReward.GetValueOrDefault(rewardType, (ChestType)(-1));

    /// <summary>Null if the world has none of that kind.</summary>
    public static ChestCSO? GetNewChest(RewardType rewardType, World? world) => world?.RewardManager.GetNewChest(GetChestType(rewardType));

    /// <summary>Decides what the reward is where nobody has registered for its type. Null if the world has no such chest.</summary>
    public static IRewardProcessor? GetChestThatHolds(RewardType rewardType, World world) =>
        ChestsByContents.TryGetValue(rewardType, out ChestType chest) ? world.RewardManager.GetNewChest(chest) : null;

    /// <summary>
    /// Goes by the number of the type: 20 and 29 count, 19 and 30 don't. A new type numbered within
    /// this range becomes a manager's card without any change here.
    /// </summary>
    public static bool IsSupervisorCard(RewardType rewardType) => (int)rewardType is >= 20 and <= 29;

    public static bool IsTreeCard(RewardType rewardType) => rewardType is RewardType.TreeCard or RewardType.RareTreeCard;

    /// <summary>
    /// A resource type of -1 is read as no resource; any other value counts.
    /// </summary>
    public static bool IsConstructionResource_Single(RewardType rt) => (int)ResourceTypeUtils.ToResourceType(rt) != -1;

    /// <summary>
    /// RegisterProcessor throws for a type that fails this test, so a new type must be in
    /// ProcessorTypes before anything registers for it.
    /// </summary>
    public static bool IsProcessorType(RewardType rewardType) => ProcessorTypes.Contains(rewardType);

    /// <summary>
    /// Several kinds of manager share a card type, so the kind can't be told from the result:
    /// Storage and Vehicle both give RareCard. A kind without an arm throws, so a new one needs its
    /// own.
    /// </summary>
    public static RewardType RewardTypeFromSupervisorType(SupervisorType supervisorType) => supervisorType switch
    {
        SupervisorType.Production or SupervisorType.Storage or SupervisorType.Vehicle or SupervisorType.Construction => RewardType.RareCard,
        SupervisorType.Sales or SupervisorType.Village => RewardType.EpicCard,
        SupervisorType.Legendary => RewardType.LegendaryCard,
        _ => throw new ArgumentOutOfRangeException(nameof(supervisorType)),
    };

    /// <summary>The place of a type in lists.</summary>
    public static int GetDisplayOrderIndex(RewardType rewardType) => DisplayOrderIndex.GetValueOrDefault(rewardType, int.MaxValue);
}
