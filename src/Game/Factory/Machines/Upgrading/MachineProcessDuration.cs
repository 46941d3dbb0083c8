using Brackwen.ContextScopeFeature;
using GameFrameworkV1;
using Upgradable_v2;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;

public sealed class MachineUpgradableConfig_ProcessDuration : CommonUpgradableConfig
{
    /// <summary>What changes at certain levels, such as the machine's look.</summary>
    public List<MachineEvolveConfig> evolveConfigs = [];

    /// <summary>The shortest duration in seconds, whatever the level.</summary>
    public double minValue;

    /// <summary>Bonuses make the machine at most as fast as this level would, which may lie behind the last; that one itself if left out.</summary>
    public int fastestLevelIndex;

    private MachineUpgradableConfig_ProcessDuration_Override? _overrideConfig;

    public MachineUpgradableConfig_ProcessDuration() { }

    public MachineUpgradableConfig_ProcessDuration(
        MachineUpgradableConfig_ProcessDuration other, int maxLevelIndex, ICalculator valueFormula,
        IEnumerable<CommonUpgradableCostFormulaConfig> costFormulas, IEnumerable<MachineEvolveConfig> evolveConfigs)
        : base(other.Id, other.StartLevelIndex, maxLevelIndex, valueFormula, costFormulas) =>
        (minValue, fastestLevelIndex, this.evolveConfigs) = (other.minValue, other.fastestLevelIndex, [.. evolveConfigs]);

    public override int MaxLevelIndex => _overrideConfig?.MaxLevelIndex ?? base.MaxLevelIndex;

    public override ICalculator? ValueFormula => _overrideConfig?.ValueFormula ?? base.ValueFormula;

    public override IReadOnlyList<CommonUpgradableCostFormulaConfig> CostFormulas => _overrideConfig?.CostFormulas ?? base.CostFormulas;

    public IReadOnlyList<MachineEvolveConfig> EvolveConfigs => _overrideConfig?.EvolveConfigs ?? evolveConfigs;

    public void SetOverrideConfig(MachineUpgradableConfig_ProcessDuration_Override? overrideConfig) => _overrideConfig = overrideConfig;
}

/// <summary>What is left out stays as it was authored.</summary>
public sealed record MachineUpgradableConfig_ProcessDuration_Override(
    int? MaxLevelIndex = null, ICalculator? ValueFormula = null, IReadOnlyList<CommonUpgradableCostFormulaConfig>? CostFormulas = null,
    IReadOnlyList<MachineEvolveConfig>? EvolveConfigs = null);

public sealed class MachineUpgradableLevel_ProcessDuration(
    IContentFunctioningContext context, ISpendablesConsumer consumer, int levelIndex, IEnumerable<ISpendable> costs,
    IEnumerable<IConditionWithCheck> requirements, INumber value)
    : CommonUpgradableLevel(context, consumer, levelIndex, costs, requirements, value)
{
    public int EvolveIndex { get; init; }

    /// <summary>Reaching this level makes the machine another one.</summary>
    public bool ShouldEvolve { get; init; }
    public bool HasNextEvolve { get; init; }
    public int StartLevelIndex_OfCurrentEvolve { get; init; }
    public int EndLevelIndex_OfCurrentEvolve { get; init; }
    public int MaxProcessPackages { get; init; } = 1;
    public MachineEvolveDisplayData EvolveDisplayData { get; init; }
}

public sealed class MachineUpgradableLevelProvider_ProcessDuration(
    IContentFunctioningContext context, MachineUpgradableConfig_ProcessDuration config, World world, INumber costMultiplier,
    IContextScopesProvider contextScopesProvider, MachineUpgradeFailedHandler upgradeFailedHandler)
    : BaseMachineUpgradableLevelProvider(context, config, costMultiplier, contextScopesProvider, upgradeFailedHandler),
        IUpgradableLevelProvider<MachineUpgradableLevel_ProcessDuration>
{
    /// <summary>In seconds, with all bonuses.</summary>
    public double FastestValue => GetValue(Math.Max(config.fastestLevelIndex, config.MaxLevelIndex));

    public override double GetValue(int levelIndex) => Math.Max(config.ValueFormula!.Calculate(levelIndex), config.minValue);

    public MachineUpgradableLevel_ProcessDuration ProvideLevelObject(int levelIndex)
    {
        IReadOnlyList<MachineEvolveConfig> evolves = config.EvolveConfigs;
        int next = evolves.TakeWhile(evolve => evolve.evolveLevel <= levelIndex).Count();
        MachineEvolveConfig? current = next > 0 ? evolves[next - 1] : null;
        ISpendable[] costs = CreateCosts(levelIndex);
        IConditionWithCheck[] requirements = [];
        bool shouldEvolve = current?.evolveLevel == levelIndex;
        if (shouldEvolve)
        {
            requirements = current!.CreateConditions(world.PrestigeIndex, UpgradeFailedHandler);
            costs = current.InterceptUpgradeCosts(Context, world.PrestigeIndex, CostMultiplier, costs);
        }
        return new(Context, CreateSpendablesConsumer(costs), levelIndex, costs, requirements, new BasicNumber(GetValue(levelIndex)))
        {
            EvolveIndex = Math.Max(next - 1, 0),
            ShouldEvolve = shouldEvolve,
            HasNextEvolve = next < evolves.Count,
            StartLevelIndex_OfCurrentEvolve = Math.Max((current?.evolveLevel ?? 0) - 1, 0),
            EndLevelIndex_OfCurrentEvolve = next < evolves.Count ? evolves[next].evolveLevel - 1 : MaxLevelIndex,
            MaxProcessPackages = current?.maxProcessPackages ?? 1,
            EvolveDisplayData = new(current?.evolveVisualIndex ?? 0),
        };
    }
}
