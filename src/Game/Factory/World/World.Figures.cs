using Brackwen.StatisticsFeature;

namespace Varrow.Idle;

// What conditions and letters want to know of a world.
public sealed partial class World : IValueTrigger
{
    private static readonly string[] Categories = [nameof(PrestigeIndex)];

    /// <summary>Raised after the factory level may have changed.</summary>
    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    double IValueTrigger.GetValue(int category) => category == 0 ? PrestigeIndex : 0;

    string IValueTrigger.GetDescription(int category, double value) => $"Factory #{value}";

    (bool, string) IValueTrigger.Validate(int category, double value)
    {
        if (category != 0) return (true, "");
        int highest = MaxPrestigeIndex;
        return (value >= 0 && value <= highest, $"{nameof(PrestigeIndex)} must be in [0, {highest}]");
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
