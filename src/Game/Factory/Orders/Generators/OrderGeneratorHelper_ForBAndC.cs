using Brackwen.MachineFeatureV2;
using Brackwen.PackageFeature;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>
/// Reckons amounts and rewards from where in the factory something is made. It holds what depends on the factory's layout alone, so
/// make a new one only after that has changed.
/// </summary>
public sealed class OrderGeneratorHelper_ForBAndC
{
    private const double Tolerance = 0.00001;

    private readonly World _world;
    private readonly OrderGeneratorConfig.RequireBalanceConfig _requirements;
    private readonly OrderGeneratorConfig.RewardBalanceConfig _rewards;
    private readonly Dictionary<PackageMapping, List<(int Line, int Row, IMachineData_2025 Machine)>> _coordinates = [];
    private readonly List<(IMachineData_2025 Machine, List<double> PerMinute)> _stages = [];

    public OrderGeneratorHelper_ForBAndC(
        World world, OrderGeneratorConfig.RequireBalanceConfig requirements, OrderGeneratorConfig.RewardBalanceConfig rewards)
    {
        (_world, _requirements, _rewards) = (world, requirements, rewards);
        int line = 0;
        foreach (IMachineGroupData group in world.ContentReferencing.MachineSystem.GetMachineGroups_InChainArea())
        {
            for (int row = 0; row < group.Machines.Count; row++)
            {
                if (group.Machines[row] is not { } machine) continue;
                _stages.Add((machine, GetMachineProductionAtEvolveStages(machine)));
                if (machine.ProductionModule.ProductionPackageMapping is not { } product) continue;
                if (!_coordinates.ContainsKey(product)) _coordinates[product] = [];
                _coordinates[product].Add((line, row, machine));
            }
            line++;
        }
    }

    public static double FixModifierFloatingPoint(double d) => Math.Round(d, 4);

    /// <summary>Up, but not because of a rounding error.</summary>
    public static double CustomRounding(double d) => d % 1 > Tolerance ? Math.Ceiling(d) : Math.Floor(d);

    /// <summary>Packages that take the minutes written for the line and the difficulty; 1 at least.</summary>
    /// <param name="perMinute">Made at the moment.</param>
    public int CalculateOrderAmount(Order order, double perMinute, bool isBoosted)
    {
        double minutes = Find(order.product) is [.., var (line, _, _)]
            ? _requirements.difficultyAndLineIndexToMultiplierConfigs.Find(order.difficulty, line) ?? 0
            : 0;
        double amount = Math.Round(minutes * perMinute * OrderConfig.Instance.stretch.Rnd);
        if (isBoosted) amount = Math.Round(amount / 2);
        return (int)Math.Max(1, amount);
    }

    public int CalculateFinalBizpointReward(Order order) => (int)SetupRewards_CalculateFinalBizPoint(
        SetupRewards_CalculateRewardFinalAmount(order, RewardType.BizPoint, rounded: false), order.quantity);

    /// <summary>The amount of a reward after all factors, at least 1.</summary>
    public double SetupRewards_CalculateRewardFinalAmount(Order order, RewardType rewardType, bool rounded)
    {
        (double lineFactor, double rowFactor, double difficultyFactor, double requirementFactor) = GetChainFactors(order);
        double typeFactor = _rewards.rewardTypeToMultiplierConfigs.Find(config => config.rewardType == rewardType)?.multiplier ?? 1;
        double amount = FixModifierFloatingPoint(GetQuantityFactor(order, requirementFactor)) * FixModifierFloatingPoint(lineFactor)
            * FixModifierFloatingPoint(rowFactor) * FixModifierFloatingPoint(typeFactor) * FixModifierFloatingPoint(difficultyFactor);
        return Math.Max(1, rounded ? CustomRounding(amount) : amount);
    }

    /// <summary>With all that the player has done for it.</summary>
    private double SetupRewards_CalculateFinalBizPoint(double basePoints, Order.QuantityType quantity)
    {
        double points = basePoints * _world.Parameters.BizPointMultCommon.Value;
        return CustomRounding(points + OrderExternalCalculationModule.GetAddedPoints(_world, quantity));
    }

    /// <summary>Packages in a minute at the start of each stage, and at the highest level. Neighbours are never the same.</summary>
    private static List<double> GetMachineProductionAtEvolveStages(IMachineData_2025 machine)
    {
        List<double> stages = [];
        foreach (MachineEvolveConfig stage in machine.UpgradeModule.MachineEvolveObject.EvolveConfigs)
            stages.Add(GetProductionPerMinFromMachineRaw(machine, Math.Max(0, stage.evolveLevel - 1)));
        stages.Add(GetProductionPerMinFromMachineRaw(machine, machine.UpgradeModule.ProcessDurationUpgradable.MaxLevel - 1));
        for (int i = 1; i < stages.Count; i++)
            if (stages[i] == stages[i - 1]) stages[i]++;
        return stages;
    }

    private static double GetProductionPerMinFromMachineRaw(IMachineData_2025 machine, int levelIndex) =>
        machine.QueryModule.CalcProduction_AtLevelIndex(levelIndex, ignoreCurrentBonus: true) * 60;

    private List<(int Line, int Row, IMachineData_2025 Machine)> Find(PackageMapping? product) =>
        product != null && _coordinates.TryGetValue(product, out List<(int, int, IMachineData_2025)>? places) ? places : [];

    /// <summary>The mean over all machines that could make it; those that the player has not bought count as 0.</summary>
    private (double Line, double Row, double Difficulty, double Requirement) GetChainFactors(Order order)
    {
        List<(int Line, int Row, IMachineData_2025 Machine)> places = Find(order.product);
        (double lines, double rows, double difficulties, double requirements) = (0, 0, 0, 0);
        bool isMade = false;
        foreach ((int line, int row, IMachineData_2025 machine) in places)
        {
            if (!machine.UnlockModule.IsUnlocked.Value) continue;
            isMade = true;
            lines += Clamped(_rewards.lineModifiers, line, 1);
            rows += Clamped(_rewards.rowModifiers, row, 1);
            difficulties += _rewards.difficultyAndLineIndexToMultiplierConfigs.Find(order.difficulty, line) ?? 1;
            requirements += _requirements.difficultyAndLineIndexToMultiplierConfigs.Find(order.difficulty, line) ?? 1;
        }
        int count = places.Count;
        return isMade ? (lines / count, rows / count, difficulties / count, requirements / count) : (1, 1, 1, 1);
    }

    /// <summary>The reward's factor for large orders. It depends on the machine's stage that would make that many in a minute.</summary>
    private double GetQuantityFactor(Order order, double requirementFactor)
    {
        (_, List<double>? stages) = _stages.FindLast(entry => entry.Machine.ProductionModule.ProductionPackageMapping == order.product);
        if (stages == null) return 1;
        int reached = 0;
        double threshold = 0;
        for (int i = 0; i < stages.Count; i++)
        {
            threshold = Math.Max(Math.Ceiling(requirementFactor * stages[i]) * _rewards.stageMargin, i == 0 ? 0 : threshold + 1);
            if (i > 0 && threshold <= order.amount) reached = i;
        }
        return Clamped(_rewards.orderQuantityModifiers, reached, 0);
    }

    private static double Clamped(List<float> values, int index, float ifEmpty) =>
        values.Count == 0 ? ifEmpty : values[Math.Clamp(index, 0, values.Count - 1)];
}
