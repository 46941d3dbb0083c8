using Brackwen;
using Brackwen.MachineFeatureV2;
using Brackwen.RVOfferFeature;
using Brackwen.SellingFeature;
using Brackwen.StatisticsFeature;
using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using BrackwenTreeSystem;
using GameFrameworkV1;
using Items;

/// <summary>Where all features find the contents of a world that they share.</summary>
public sealed class WorldContentReferencing : AssetContentSaveless
{
    public SellingOperation? sellingOperation;

    public Transport2RentingOperation? transport2RentingOperation;
    public Transport2RentingOperation? Transport2RentingOperation => transport2RentingOperation;

    public Storage2Set? processedStorageSet;
    public Storage2Set? ProcessedStorageSet => processedStorageSet;

    public Storage2Set? rawLogStorageSet;
    public Storage2Set? RawLogStorageSet => rawLogStorageSet;

    /// <summary>The storages where finished goods wait for customers.</summary>
    public Storage2Set? sellingStorageSet;
    public Storage2Set? SellingStorageSet => sellingStorageSet;

    /// <summary>The lines that pack goods before these are sold.</summary>
    public List<MachineSlotLine> bundlingMachineSlotLines = [];
    public IReadOnlyList<MachineSlotLine> BundlingMachineSlotLines => bundlingMachineSlotLines;

    /// <summary>All that can be gained and spent here.</summary>
    public List<AssetResource_Abstract> currencies = [];
    public IReadOnlyList<AssetResource_Abstract> Currencies => currencies;

    /// <summary>The diamonds of the main world, wherever the player is.</summary>
    public CurrencyResourceFromWorld? currencyDiamond;
    public CurrencyResourceFromWorld? CurrencyDiamond => currencyDiamond;

    public CurrencyResourceFromWorld? currencyCash;
    public CurrencyResourceFromWorld? CurrencyCash => currencyCash;

    public CurrencyResourceFromWorld? currencyBizpoint;
    public CurrencyResourceFromWorld? CurrencyBizpoint => currencyBizpoint;

    public CurrencyResourceFromWorld? currencyReputation;
    public CurrencyResourceFromWorld? CurrencyReputation => currencyReputation;

    public CurrencyResourceFromWorld? currencyVillageCoin;
    public CurrencyResourceFromWorld? CurrencyVillageCoin => currencyVillageCoin;

    /// <summary>What comes in within a minute without any order being paid.</summary>
    public WorkIncomeCSO? income;

    public CharacterXItemSystem? characterXItemSystem;
    public CharacterXItemSystem? CharacterXItemSystem => characterXItemSystem;

    public ItemSystem? itemSystem;
    public ItemSystem? ItemSystem => itemSystem;

    public TreeSystem? treeSystem;
    public TreeSystem? TreeSystem => treeSystem;

    public RVOffer_MoreMaterials? moreMaterials;
    public RVOffer_MoreMaterials? RVOfferMoreMaterials => moreMaterials;

    public WorldRewardProcessingManager? rewardProcessingManager;
    public WorldRewardProcessingManager? RewardProcessingManager => rewardProcessingManager;

    public ISellingOrderHandler? SellingOrderHandler => sellingOperation?.OrderHandler;

    /// <summary>Finds a currency, also one that no field here names but the world has among its contents. Null if there is none.</summary>
    public ICurrency? GetCurrency(CurrencyType_2025 type) =>
        currencies.OfType<ICurrency>().FirstOrDefault(currency => currency.CurrencyType == type)
        ?? this.FindBeside<AssetResource_CurrencyAbstract>().FirstOrDefault(currency => currency.CurrencyType == type);
}
