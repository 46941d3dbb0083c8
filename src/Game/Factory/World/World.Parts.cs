using Brackwen.OrderFeature;
using Brackwen.PackageFeature;
using Brackwen.PrestigeFeature;
using Brackwen.StatisticsFeature;
using Engine;
using GameFrameworkV1;
using Pellmark.Variant;

namespace Varrow.Idle;

// What belongs to a world. Any of it may be missing: a live event needs no village.
public sealed partial class World
{
    /// <summary>Names the world for good.</summary>
    [Authored] private string id = "";
    public string ID => id;

    /// <summary>What the log calls it.</summary>
    [Authored] private string debugName = "";
    public string DebugName => debugName;

    /// <summary>What reports call it.</summary>
    [Authored] private string analyticsName = "";
    public string AnalyticsName => analyticsName;

    /// <summary>What the makers call it from afar.</summary>
    [Authored] private string codeName = "";
    public string CodeName => codeName;

    /// <summary>Where versions before 1.12 saved it.</summary>
    [Authored] private SavePath? savePath;

    [Authored] private WorldAssetManager? assetManager;
    public WorldAssetManager? AssetManager => assetManager;

    [Authored] private WorldMisc? misc;
    public WorldMisc? Misc => misc;

    [Authored] private WorldShop? shop;
    public WorldShop? Shop => shop;

    /// <summary>What stands in its scene.</summary>
    [Authored] private WorldVisualConfig? visualConfig;
    public WorldVisualConfig? VisualConfig => visualConfig;

    /// <summary>How the interface looks while the player is here.</summary>
    [Authored] private VariantConfig? appearanceVariant;
    public VariantConfig? AppearanceVariant => appearanceVariant;

    [Authored] private PackageMappingResources? packageMappingResources;
    public PackageMappingResources? PackageMappingResources => packageMappingResources;

    [Authored] private PowerUpManager? powerUpManager;
    public PowerUpManager? PowerUpManager => powerUpManager;

    [Authored] private OutdoorManager? outdoorManager;
    public OutdoorManager? OutdoorManager => outdoorManager;

    [Authored] private IndoorManager? indoorManager;
    public IndoorManager? IndoorManager => indoorManager;

    [Authored] private OrderSystem? orderSystem;

    [Authored] private WorldStatistics? statistics;
    public WorldStatistics? Statistics => statistics;

    [Authored] private RewardManager? rewardManager;
    public RewardManager? RewardManager => rewardManager;

    [Authored] private SupervisorManager? supervisorManager;
    public SupervisorManager? SupervisorManager => supervisorManager;

    [Authored] private Mission2Manager? mission2Manager;
    public Mission2Manager? Mission2Manager => mission2Manager;

    [Authored] private VillageManager? villageManager;
    public VillageManager? VillageManager => villageManager;

    [Authored] private OfferManager? offerManager;
    public OfferManager? OfferManager => offerManager;

    [Authored] private ConstructionManager? constructionManager;
    public ConstructionManager? ConstructionManager => constructionManager;

    [Authored] private OfferTokenProvider? offerTokenProvider;

    [Authored] private CollectorsManager? collectorsManager;
    public CollectorsManager? CollectorsManager => collectorsManager;

    [Authored] private BoostsManager? boostsManager;
    public BoostsManager? BoostsManager => boostsManager;

    [Authored] private WorldCompositions? compositions;
    public WorldCompositions? Compositions => compositions;

    [Authored] private WorldParametersCacheList? parametersCacheList;

    [Authored] private WorldContentReferencing? contentReferencing;
    public WorldContentReferencing? ContentReferencing => contentReferencing;

    /// <summary>Prepares the world for a live event, if it is an <see cref="IWorldHooker"/>.</summary>
    [Authored] private AssetContent? hooker;

    [Authored] private FactoryParameters? parameters;
    public FactoryParameters? Parameters => parameters;

    /// <summary>The ladder of factory levels.</summary>
    [Authored] private PrestigeContainer? prestigeContainer;
    public PrestigeContainer? PrestigeContainer => prestigeContainer;

    /// <summary>The player can walk through it.</summary>
    [Authored] private bool hasFirstPerson;
    public bool HasFirstPerson => hasFirstPerson;

    [Authored] private DiamondExchangeSettings? managerDiamondExchangeCoefficient;
    public DiamondExchangeSettings? ManagerDiamondExchangeCoefficient => managerDiamondExchangeCoefficient;

    /// <summary>The one that the player got at the start of the program.</summary>
    public IOrderManager? OrderManager => orderSystem?.GetActiveOrderManager();

    public IWorldHooker? Hooker => hooker as IWorldHooker;

    /// <summary>What older versions saved; nothing writes there any more.</summary>
    public BinaryDataStorage? DataStorage => savePath == null ? null : BinaryDataStorageShared.Get(savePath.PathName);
}
