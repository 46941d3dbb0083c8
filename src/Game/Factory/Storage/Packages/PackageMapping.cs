using Brackwen.StatisticsFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;
using Varrow;

namespace Brackwen.PackageFeature;

/// <summary>A product: what it is called, what it takes, and how it looks.</summary>
public sealed class PackageMapping : AssetContentSaveless, IValueTrigger
{
    /// <summary>Names its statistics in saves.</summary>
    public string legacyId = "";

    /// <summary>Names the product: its packages are saved with it.</summary>
    public string accessKey = "";

    public PackageType packageType;

    [LocaleKey] public string displayName = "";

    /// <summary>The icon for use within texts.</summary>
    public SupplySelector<Sheet> supply_IconAsset = new();

    public SupplySelector<Sprite> supply_IconSprite = new();

    /// <summary>Shared by several products; else each has its own.</summary>
    public Package2TypeConfigSO? packageTypeConfigSO;

    public Package2TypeConfig_Serializable packageTypeConfig = new();

    /// <summary>Shows it whatever tree it comes from.</summary>
    public SupplySelector<IPackage2RootView> defaultTemplateSupply = new();

    /// <summary>How it looks by the type of tree.</summary>
    public List<PackageVisualConfig> mappings = [];

    private static readonly string[] Categories = ["ProducedCount"];

    [Reset] private readonly Dictionary<TreeType, IPackage2Visual> _visuals = [];

    private readonly Listening _toStat = new();

    public event Action<int, double>? ValueChanged;

    public string StatSaveId => legacyId;

    public string AccessKey => accessKey;

    public PackageType PackageType => packageType;

    public string DisplayNameKey => displayName;

    public string DisplayName => T._(displayName);

    /// <summary>Follows the language.</summary>
    public IString DisplayNameString { get; private set; } = null!;

    public ISupplySelector<Sheet> Supply_IconAsset => supply_IconAsset;

    public ISupplySelector<Sprite> Supply_IconSprite => supply_IconSprite;

    public IPackage2TypeConfig PackageTypeConfig => packageTypeConfigSO ?? (IPackage2TypeConfig)packageTypeConfig;

    /// <summary>Null until the statistics of the world count it.</summary>
    public PackageStat? Stat { get; private set; }

    public IReadOnlyList<string> CategoryNames => Categories;

    public float GetBaseVolumeCost() => PackageTypeConfig.DefaultVolumeCost;

    public float GetConstructionBrackwenCount() => PackageTypeConfig.ConstructionBrackwenCount;

    public bool IsPackageOfThisMapping(IPackage2? package) => package?.PackageMappingAccessKey == accessKey;

    /// <summary>Null if it looks the same whatever the tree.</summary>
    public IPackage2Visual? GetPackageVisualConfigByTreeType(TreeType treeType)
    {
        if (_visuals.TryGetValue(treeType, out IPackage2Visual? visual)) return visual;
        if (mappings.Find(config => config.treeType == treeType) is not { } config) return null;
        Color theme = World.Compositions.TreeSystem.FindTreeByType(treeType)?.VisualConfig.PackageThemeColor ?? new Color(1, 0, 0);
        return _visuals[treeType] = new PackageVisual(this, config, theme);
    }

    public ISupplySelector<IPackage2RootView> FindTemplateSupply(TreeType treeType) =>
        GetPackageVisualConfigByTreeType(treeType)?.Supply_RootViewTemplate is { EntryId.Length: > 0 } own ? own : defaultTemplateSupply;

    public void SetStat(PackageStat? stat)
    {
        _toStat.End();
        Stat = stat;
        if (stat == null) return;
        _toStat.Begin(stat.ProducedCount, TellCount);
        TellCount();
    }

    public double GetValue(int category) => category == 0 ? Stat?.ProducedCount.Value ?? 0 : 0;

    public string GetDescription(int category, double value) => $"{Categories[category]}: {value}";

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        DisplayNameString = new LocalizedString(displayName);
    }

    private void TellCount() => ValueChanged?.Invoke(0, GetValue(0));

    public sealed class PackageVisualConfig
    {
        public TreeType treeType;
        public SupplySelector<IPackage2RootView> templateSupply = new();
        public List<SupplySelector<Sprite>> supplyTextures = [];
        public List<Color> extraColors = [];
    }

    private sealed class PackageVisual(PackageMapping product, PackageVisualConfig config, Color themeColor) : IPackage2Visual
    {
        public PackageType PackageType => product.PackageType;
        public TreeType TreeType => config.treeType;
        public PackageMappingResources? PackageMappingResources => product.World.PackageMappingResources;
        public ISupplySelector<IPackage2RootView> Supply_RootViewTemplate => config.templateSupply;
        public IReadOnlyList<ISupplySelector<Sprite>> Supply_Textures => config.supplyTextures;
        public Color ThemeColor => themeColor;
        public IReadOnlyList<Color> ExtraColors => config.extraColors;
    }
}

/// <summary>All products of a world.</summary>
public sealed class PackageMappingResources : AssetContentSaveless
{
    /// <summary>The first of a type stands for the others. Those that are missing here follow, wherever in the world they stand.</summary>
    public List<PackageMapping> mappings = [];

    /// <summary>The logs that come from the forests.</summary>
    [Needed] public PackageMapping treeLog = null!;

    private Dictionary<string, PackageMapping>? _byKey;

    public IReadOnlyList<PackageMapping> Mappings { get; private set; } = [];

    public PackageMapping LogMapping => treeLog;

    public PackageMapping? FindMapping(IPackage2 package) => FindMapping(package.PackageMappingAccessKey);

    public PackageMapping? FindMapping(string accessKey)
    {
        _byKey ??= Mappings.DistinctBy(static mapping => mapping.AccessKey).ToDictionary(static mapping => mapping.AccessKey);
        return _byKey.GetValueOrDefault(accessKey);
    }

    protected override void DoInitBind()
    {
        base.DoInitBind();
        (Mappings, _byKey) = ([.. mappings.Union(this.FindBeside<PackageMapping>())], null);
    }
}

/// <summary>What a product takes and counts for, written within it.</summary>
public sealed class Package2TypeConfig_Serializable : IPackage2TypeConfig
{
    public Vector3 size = Vector3.One;
    public float volumeCost = 1;
    public float constructionBrackwenCount;
    public float niceSortingPriority;

    public Vector3 DefaultSize => size;
    public float DefaultVolumeCost => volumeCost;
    public float ConstructionBrackwenCount => constructionBrackwenCount;
    public float NiceSortingPriority => niceSortingPriority;
}

/// <summary>What several products have in common.</summary>
public class Package2TypeConfigSO : AssetContentSaveless, IPackage2TypeConfig
{
    public Vector3 size = Vector3.One;
    public float volumeCost = 1;
    public float constructionBrackwenCount;
    public float niceSortingPriority;

    public Vector3 DefaultSize => size;
    public float DefaultVolumeCost => volumeCost;
    public float ConstructionBrackwenCount => constructionBrackwenCount;
    public float NiceSortingPriority => niceSortingPriority;
}

/// <summary>A bundle takes what is in it.</summary>
public sealed class Package2TypeConfigSO_BundlePackage : Package2TypeConfigSO
{
    public int columnCount = 2;

    /// <summary>The room of one package in the bundle.</summary>
    public Vector3 unitSize = new(1.75f, 1.75f, 13.5f);

    public float unitVolumeCost = 1;

    public int ColumnCount => columnCount;
    public Vector3 UnitSize => unitSize;
    public float UnitVolumeCost => unitVolumeCost;
}
