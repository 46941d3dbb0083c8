using Engine;
using Varrow.Idle;

/// <summary>How the game shows its currencies, rewards and resources, and measures of the factory.</summary>
public sealed partial class GameConfig : AuthoredAsset
{
    [RunState] private static GameConfig? _instance;

    /// <summary>How thick a log is.</summary>
    [Authored] private float logDiameter = 1.5f;

    /// <summary>How many seconds the crane of a forest truck takes for a log.</summary>
    [Authored] private float forestTruckCraneTime = 0.6f;

    /// <summary>How fast those who work at machines are, from the slowest to the fastest.</summary>
    [Authored] private Vector2 machineWorkerSpeedRange = new(1.4f, 3);

    /// <summary>Lies on the ground below a storage.</summary>
    [Authored] private SceneObject? storageShadowPrefab = null;

    [Authored] private List<CurrencyInfo> currencyInfos = [];
    [Authored] private List<RewardInfo> rewardInfos = [];
    [Authored] private List<ResourceInfo> resourceInfos = [];

    private readonly Dictionary<Currency, CurrencyInfo> _currencies = [];
    private readonly Dictionary<RewardType, RewardInfo> _rewards = [];
    private readonly Dictionary<ResourceType, ResourceInfo> _resources = [];

    public static GameConfig Instance => _instance ??= Assets.Find<GameConfig>("GameConfig") ?? new();

    public float LogDiameter => logDiameter;

    public float ForestTruckCraneTime => forestTruckCraneTime;

    public Vector2 MachineWorkerSpeedRange => machineWorkerSpeedRange;

    public SceneObject? StorageShadowPrefab => storageShadowPrefab;

    public IReadOnlyList<RewardInfo> RewardInfos => rewardInfos;

    /// <summary>Null if authors have not described it, as with the next two.</summary>
    public CurrencyInfo? GetCurrencyInfo(Currency currency) => _GetInfo(currency, _currencies, currencyInfos);

    public RewardInfo? GetRewardInfo(RewardType rewardType) => _GetInfo(rewardType, _rewards, rewardInfos);

    public ResourceInfo? GetResourceInfo(ResourceType resourceType) => _GetInfo(resourceType, _resources, resourceInfos);

    private static TInfo? _GetInfo<T, TInfo>(T value, Dictionary<T, TInfo> map, List<TInfo> list)
        where T : struct, Enum where TInfo : AEnumInfo<T>
    {
        if (map.TryGetValue(value, out TInfo? info)) return info;
        foreach (TInfo listed in list)
            if (EqualityComparer<T>.Default.Equals(listed.TheType, value)) return map[value] = listed;
        return null;
    }
}
