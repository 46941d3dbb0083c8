using Brackwen.StatisticsFeature;

namespace Varrow.Idle;

// What conditions and letters want to know of a world.
public sealed partial class World : IValueTrigger
{
    private const int FactoryCategory = 0, FactoriesLeftCategory = 1;

    private static readonly string[] Categories = [nameof(PrestigeIndex), nameof(FactoriesLeft)];

    /// <summary>Raised after the factory level may have changed.</summary>
    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>How many factories are still to come.</summary>
    public int FactoriesLeft => MaxPrestigeIndex - PrestigeIndex;

    double IValueTrigger.GetValue(int category) => category switch
    {
        FactoryCategory => PrestigeIndex,
        FactoriesLeftCategory => FactoriesLeft,
        _ => 0,
    };

    string IValueTrigger.GetDescription(int category, double value) =>
        category == FactoriesLeftCategory ? $"{value} factories to come" : $"Factory #{value}";

    (bool, string) IValueTrigger.Validate(int category, double value)
    {
        if (category != FactoryCategory) return (true, "");
        int highest = MaxPrestigeIndex;
        return (value >= 0 && value <= highest, $"{nameof(PrestigeIndex)} must be in [0, {highest}]");
    }

    private void TellFactory()
    {
        ValueChanged?.Invoke(FactoryCategory, PrestigeIndex);
        ValueChanged?.Invoke(FactoriesLeftCategory, FactoriesLeft);
    }

    /// <summary>Labels and figures for a letter to the makers.</summary>
    public IReadOnlyDictionary<string, string> StatisticsDescription()
    {
        IReadOnlyList<Supervisor> supervisors = SupervisorManager.AllSupervisors;
        return new Dictionary<string, string>
        {
            ["Evolve"] = $"{PrestigeIndex}",
            ["Supervisors"] = $"{supervisors.Count(supervisor => supervisor.IsHired)}",
            ["Supervisor Total Levels"] = $"{supervisors.Sum(supervisor => supervisor.GrowthModule.Levelable.LevelIndex.Value)}",
            ["Order Processed"] = $"{Statistics[WorldStatistic.OrdersProcessed]}",
            ["Diamond Spent"] = $"{Statistics[WorldStatistic.DiamondSpent]}",
            ["BizPoint Spent"] = $"{Statistics[WorldStatistic.BizPointSpent]}",
            ["Tree Chopped"] = $"{Statistics[WorldStatistic.TreesChopped]}",
            ["Tree Planted"] = $"{Statistics[WorldStatistic.TreesPlanted]}",
            ["Chest Opened"] = $"{Statistics[WorldStatistic.FreeChestsOpened]}",
            ["Premium Chest Opened"] = $"{Statistics[WorldStatistic.PremiumChestsOpened]}",
            ["Biz Chest Opened"] = $"{Statistics[WorldStatistic.BizChestOpened]}",
        };
    }
}
