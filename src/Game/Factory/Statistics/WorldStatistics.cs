using GameFrameworkV1;
using Varrow;
using static Brackwen.StatisticsFeature.WorldStatistic;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what happens in a world, for missions, conditions and reports. Features tell it; nothing takes away from it.</summary>
public sealed partial class WorldStatistics : AssetContent, IValueTrigger
{
    public enum AnalyticsValueType
    {
        None = 0,
        GearEarned = 1,
        GearSpent = 2,
    }

    /// <summary>Older versions kept these in the world's own record.</summary>
    private static readonly WorldStatistic[] Migrated = [DiamondSpent, BizPointSpent, TreesChopped, TreesPlanted, OrdersProcessed,
        BizUpgradedCount];

    private static readonly string[] Names = ["_UNUSED_", .. Enum.GetNames<WorldStatistic>()];

    public ProductionStatistics? production;
    public PackageStatistics? packages;

    private readonly double[] _counters = new double[Names.Length];
    private readonly Dictionary<AnalyticsValueType, double> _analyticsValues = [];

    public event Action<int, double>? ValueChanged;

    public ProductionStatistics? Production => production;

    public PackageStatistics? Packages => packages;

    public IReadOnlyList<string> CategoryNames => Names;

    public double this[WorldStatistic statistic] => statistic switch
    {
        MissionChestsOpened or TotalChestsOpened => CountedChests.Sum(chest => _counters[(int)chest]),
        BlueprintUnlocksOrEvolves => _counters[(int)BlueprintUnlocks] + _counters[(int)BlueprintEvolves],
        _ => _counters.ElementAtOrDefault((int)statistic),
    };

    public double GetValue(int category) => this[(WorldStatistic)category];

    public string GetDescription(int category, double value) => $"{Names[category]}: {value}";

    /// <summary>Counts that something has happened again, or this much of it.</summary>
    public void Count(WorldStatistic statistic, double more = 1) => Set(statistic, _counters[(int)statistic] + more);

    public double GetAnalyticsValue(AnalyticsValueType type) => _analyticsValues.GetValueOrDefault(type);

    public void AddAnalyticsValue(AnalyticsValueType type, double delta) => _analyticsValues[type] = GetAnalyticsValue(type) + delta;

    /// <summary>Older versions counted in the world's own record.</summary>
    public void MigrateStatsFromWorld(PersistentData data)
    {
        foreach (WorldStatistic statistic in Migrated)
        {
            string key = SaveKeys[statistic];
            if (!data.ContainsKey(key)) continue;
            _counters[(int)statistic] = data.Get<double>(key);
            data.Remove(key);
        }
    }

    protected override void DoReset()
    {
        base.DoReset();
        Array.Clear(_counters);
        _analyticsValues.Clear();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        for (int category = 0; category < Names.Length; category++) ValueChanged?.Invoke(category, GetValue(category));
    }

    protected override void DoSave(PersistentData data)
    {
        foreach ((WorldStatistic statistic, string key) in SaveKeys)
        {
            double value = _counters[(int)statistic];
            data.Set(key, Amounts.Contains(statistic) ? value : (object)(long)value);
        }
        foreach ((AnalyticsValueType type, double value) in _analyticsValues) data.Set(type.ToString(), value);
    }

    protected override void DoLoad(PersistentData data)
    {
        foreach ((WorldStatistic statistic, string key) in SaveKeys) _counters[(int)statistic] = data.Get<double>(key);
        foreach (AnalyticsValueType type in Enum.GetValues<AnalyticsValueType>())
            _analyticsValues[type] = data.Get<double>(type.ToString());
    }

    private void Set(WorldStatistic statistic, double value)
    {
        _counters[(int)statistic] = value;
        Tell(statistic);
        if (CountedChests.Contains(statistic))
        {
            Tell(MissionChestsOpened);
            Tell(TotalChestsOpened);
        }
        else if (statistic is BlueprintUnlocks or BlueprintEvolves)
        {
            Tell(BlueprintUnlocksOrEvolves);
        }
    }

    private void Tell(WorldStatistic statistic) => ValueChanged?.Invoke((int)statistic, this[statistic]);
}
