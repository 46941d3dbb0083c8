using Brackwen;
using Brackwen.MachineFeatureV2;
using Brackwen.SellingFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using Items;

/// <summary>Where all features find the contents of a world that they share.</summary>
public sealed class WorldContentReferencing : AssetContentSaveless
{
    [Authored] private SellingOperation? sellingOperation;

    [Authored] private Transport2RentingOperation? transport2RentingOperation;
    public Transport2RentingOperation? Transport2RentingOperation => transport2RentingOperation;

    [Authored] private List<Transport2Group> allFactoryTransportGroups = [];
    public IReadOnlyList<Transport2Group> GetAllFactoryTransportGroups() => allFactoryTransportGroups;

    /// <summary>They bring goods to where they are sold.</summary>
    [Authored] private List<Transport2Group> preSellingTransportGroups = [];
    public IReadOnlyList<Transport2Group> GetPreSellingTransportGroups() => preSellingTransportGroups;

    /// <summary>Orders are served from what they carry first.</summary>
    [Authored] private List<Transport2Group> sellingSequenceTransportGroups = [];
    public IReadOnlyList<Transport2Group> GetSellingSequenceTransportGroups() => sellingSequenceTransportGroups;

    [Authored] private List<Transport2Group> forestTransportGroups = [];
    public IReadOnlyList<Transport2Group> GetForestTransportGroups() => forestTransportGroups;

    [Authored] private List<Transport2Group> workshopTransportGroups = [];
    public IReadOnlyList<Transport2Group> GetWorkshopTransportGroups() => workshopTransportGroups;

    [Authored] private Storage2Set? processedStorageSet;
    public Storage2Set? ProcessedStorageSet => processedStorageSet;

    [Authored] private Storage2Set? rawLogStorageSet;
    public Storage2Set? RawLogStorageSet => rawLogStorageSet;

    /// <summary>Where finished goods wait for customers.</summary>
    [Authored] private Storage2Set? sellingStorageSet;
    public Storage2Set? SellingStorageSet => sellingStorageSet;

    [Authored] private MachineSystem? machineSystem;
    public MachineSystem? MachineSystem => machineSystem;

    /// <summary>They pack goods before these are sold.</summary>
    [Authored] private List<MachineSlotLine> bundlingMachineSlotLines = [];
    public IReadOnlyList<MachineSlotLine> BundlingMachineSlotLines => bundlingMachineSlotLines;

    /// <summary>All that can be gained and spent here.</summary>
    [Authored] private List<AssetResource_Abstract> currencies = [];
    public IReadOnlyList<AssetResource_Abstract> Currencies => currencies;

    /// <summary>That of the main world, wherever the player is.</summary>
    [Authored] private CurrencyResourceFromWorld? currencyDiamond;
    public CurrencyResourceFromWorld? CurrencyDiamond => currencyDiamond;

    [Authored] private CurrencyResourceFromWorld? currencyCash;
    public CurrencyResourceFromWorld? CurrencyCash => currencyCash;

    [Authored] private CurrencyResourceFromWorld? currencyBizpoint;
    public CurrencyResourceFromWorld? CurrencyBizpoint => currencyBizpoint;

    [Authored] private CurrencyResourceFromWorld? currencyReputation;
    public CurrencyResourceFromWorld? CurrencyReputation => currencyReputation;

    [Authored] private CurrencyResourceFromWorld? currencyVillageCoin;
    public CurrencyResourceFromWorld? CurrencyVillageCoin => currencyVillageCoin;

    [Authored] private CharacterXItemSystem? characterXItemSystem;
    public CharacterXItemSystem? CharacterXItemSystem => characterXItemSystem;

    [Authored] private ItemSystem? itemSystem;
    public ItemSystem? ItemSystem => itemSystem;

    [Authored] private TreeSystem? treeSystem;
    public TreeSystem? TreeSystem => treeSystem;

    [Authored] private RVOffer_MoreMaterials? moreMaterials;
    public RVOffer_MoreMaterials? RVOfferMoreMaterials => moreMaterials;

    [Authored] private WorldRewardProcessingManager? rewardProcessingManager;
    public WorldRewardProcessingManager? RewardProcessingManager => rewardProcessingManager;

    public SellingOrderHandler? SellingOrderHandler => sellingOperation?.OrderHandler;

    /// <summary>Null if the world does not have it.</summary>
    public ICurrency? GetCurrency(CurrencyType_2025 type) => currencies.OfType<ICurrency>().FirstOrDefault(currency => currency.CurrencyType == type);
}
