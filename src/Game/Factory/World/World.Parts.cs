using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.PrestigeFeature;
using Brackwen.StatisticsFeature;
using Pellmark.Variant;

namespace Varrow.Idle;

// What content names for a world. Some of it may be missing: a live event needs no village. What nobody has to name, features find with "Part".
public sealed partial class World
{
    /// <summary>Where features find the contents that they share.</summary>
    public WorldContentReferencing contentReferencing = new();
    public WorldContentReferencing ContentReferencing => contentReferencing;

    /// <summary>What the factory earns.</summary>
    public FactoryParameters parameters = new();
    public FactoryParameters Parameters => parameters;

    /// <summary>What has happened here so far.</summary>
    public WorldStatistics statistics = new();
    public WorldStatistics Statistics => statistics;

    /// <summary>The features that belong together, such as all that has to do with trees.</summary>
    public WorldCompositions compositions = new();
    public WorldCompositions Compositions => compositions;

    public WorldMisc misc = new();
    public WorldMisc Misc => misc;

    /// <summary>All products.</summary>
    public PackageMappingResources packageMappingResources = new();
    public PackageMappingResources PackageMappingResources => packageMappingResources;

    public RewardManager rewardManager = new();
    public RewardManager RewardManager => rewardManager;

    public SupervisorManager supervisorManager = new();
    public SupervisorManager SupervisorManager => supervisorManager;

    public Mission2Manager mission2Manager = new();
    public Mission2Manager Mission2Manager => mission2Manager;

    /// <summary>All factory levels, in their order.</summary>
    public PrestigeContainer prestigeContainer = new();
    public PrestigeContainer PrestigeContainer => prestigeContainer;

    /// <summary>If left out, nobody orders anything.</summary>
    public OrderSystem orderSystem = new() { useDefaultV1 = true };

    /// <summary>The one that the player got at the start of the program.</summary>
    public IOrderManager OrderManager => orderSystem.GetActiveOrderManager();

    /// <summary>Names the world for good.</summary>
    public string id = "";
    public string ID => id;

    /// <summary>What the log calls it.</summary>
    public string debugName = "";
    public string DebugName => debugName;

    /// <summary>What reports call it.</summary>
    public string analyticsName = "";
    public string AnalyticsName => analyticsName;

    /// <summary>What the makers call it from afar.</summary>
    public string codeName = "";
    public string CodeName => codeName;

    /// <summary>The file where versions before 1.12 saved the world.</summary>
    public SavePath? savePath;

    public WorldShop? shop;
    public WorldShop? Shop => shop;

    public WorldAssetManager? assetManager;
    public WorldAssetManager? AssetManager => assetManager;

    /// <summary>What stands in its scene.</summary>
    public WorldVisualConfig? visualConfig;
    public WorldVisualConfig? VisualConfig => visualConfig;

    /// <summary>How the interface looks while the player is here.</summary>
    public VariantConfig? appearanceVariant;
    public VariantConfig? AppearanceVariant => appearanceVariant;

    public PowerUpManager? powerUpManager;
    public PowerUpManager? PowerUpManager => powerUpManager;

    public OutdoorManager? outdoorManager;
    public OutdoorManager? OutdoorManager => outdoorManager;

    public VillageManager? villageManager;
    public VillageManager? VillageManager => villageManager;

    public OfferManager? offerManager;
    public OfferManager? OfferManager => offerManager;

    public ConstructionManager? constructionManager;
    public ConstructionManager? ConstructionManager => constructionManager;

    public CollectorsManager? collectorsManager;
    public CollectorsManager? CollectorsManager => collectorsManager;

    public WorldParametersCacheList? parametersCacheList;

    /// <summary>The player can walk through it.</summary>
    public bool hasFirstPerson;
    public bool HasFirstPerson => hasFirstPerson;

    public DiamondExchangeSettings? managerDiamondExchangeCoefficient;
    public DiamondExchangeSettings? ManagerDiamondExchangeCoefficient => managerDiamondExchangeCoefficient;

    /// <summary>What older versions saved; nothing writes there any more.</summary>
    public BinaryDataStorage? DataStorage => savePath == null ? null : BinaryDataStorageShared.Get(savePath.PathName);
}
