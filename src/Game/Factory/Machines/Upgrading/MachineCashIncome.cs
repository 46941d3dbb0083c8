using Brackwen.ContextScopeFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2.Upgradable.CashIncome;

/// <summary>Multiplies the machine's income from a level on, on top of earlier bonuses.</summary>
public sealed class MachineLevelRangeBonusConfig
{
    public int levelIndex;
    public double bonus = 1;
}

public sealed class MachineUpgradableConfig_CashIncome : CommonUpgradableConfig
{
    /// <summary>Bonuses that come with certain levels.</summary>
    public List<MachineLevelRangeBonusConfig> levelRangeBonuses = [];

    /// <summary>The last bonus comes again each time after this many levels. With 0 it comes once.</summary>
    public int lastBonusInterval;

    private IReadOnlyList<MachineLevelRangeBonusConfig>? _allBonuses;
    private MachineUpgradableConfig_CashIncome_Override? _overrideConfig;

    public MachineUpgradableConfig_CashIncome() { }

    public MachineUpgradableConfig_CashIncome(
        CommonUpgradableConfig other, ICalculator valueFormula, IEnumerable<CommonUpgradableCostFormulaConfig> costFormulas,
        IEnumerable<MachineLevelRangeBonusConfig> levelRangeBonuses)
        : base(other.Id, other.StartLevelIndex, other.MaxLevelIndex, valueFormula, costFormulas) =>
        this.levelRangeBonuses = [.. levelRangeBonuses];

    public override ICalculator? ValueFormula => _overrideConfig?.ValueFormula ?? base.ValueFormula;

    public override IReadOnlyList<CommonUpgradableCostFormulaConfig> CostFormulas => _overrideConfig?.CostFormulas ?? base.CostFormulas;

    public IReadOnlyList<MachineLevelRangeBonusConfig> LevelRangeBonuses =>
        _overrideConfig?.LevelRangeBonuses ?? (_allBonuses ??= [.. levelRangeBonuses, .. RepeatLastBonus()]);

    public void SetOverrideConfig(MachineUpgradableConfig_CashIncome_Override? overrideConfig) => _overrideConfig = overrideConfig;

    public (int Start, int End) GetLevelRange(int rangeIndex) => (LevelRangeBonuses[rangeIndex].levelIndex,
        rangeIndex + 1 < LevelRangeBonuses.Count ? LevelRangeBonuses[rangeIndex + 1].levelIndex - 1 : MaxLevelIndex);

    private IEnumerable<MachineLevelRangeBonusConfig> RepeatLastBonus()
    {
        if (lastBonusInterval <= 0 || levelRangeBonuses.Count == 0) yield break;
        for (int level = levelRangeBonuses[^1].levelIndex + lastBonusInterval; level <= MaxLevelIndex; level += lastBonusInterval)
            yield return new() { levelIndex = level, bonus = levelRangeBonuses[^1].bonus };
    }
}

/// <summary>What is left out stays as it was authored.</summary>
public sealed record MachineUpgradableConfig_CashIncome_Override(
    ICalculator? ValueFormula = null, IReadOnlyList<CommonUpgradableCostFormulaConfig>? CostFormulas = null,
    IReadOnlyList<MachineLevelRangeBonusConfig>? LevelRangeBonuses = null);

public sealed class MachineUpgradableLevel_CashIncome(
    IContentFunctioningContext context, ISpendablesConsumer consumer, int levelIndex, IEnumerable<ISpendable> costs, INumber value)
    : CommonUpgradableLevel(context, consumer, levelIndex, costs, [], value)
{
    /// <summary>0 also before the first bonus.</summary>
    public int CurrentBonusRangeIndex { get; init; }
    public int TotalBonusRangeCount { get; init; }
    public double LevelRangeBonus { get; init; } = 1;

    /// <summary>What this range gives, with the bonuses of all ranges before.</summary>
    public double LevelRangeBonusAccumulated { get; init; } = 1;

    /// <summary>The first and the last level index.</summary>
    public (int Start, int End) CurrentRange { get; init; }
    public bool HasNextRangeBonus { get; init; }
    public double NextRangeBonus { get; init; } = 1;
    public (int Start, int End) NextRange { get; init; }
    public bool IsFirstLevelInRange => LevelIndex == CurrentRange.Start;
}

public sealed class MachineUpgradableLevelProvider_CashIncome(
    IContentFunctioningContext context, MachineUpgradableConfig_CashIncome config, INumber costMultiplier, IContextScopesProvider contextScopesProvider,
    MachineUpgradeFailedHandler upgradeFailedHandler)
    : BaseMachineUpgradableLevelProvider(context, config, costMultiplier, contextScopesProvider, upgradeFailedHandler),
        IUpgradableLevelProvider<MachineUpgradableLevel_CashIncome>
{
    public override double GetValue(int levelIndex) => config.ValueFormula!.Calculate(levelIndex) * GetBonus(levelIndex);

    public MachineUpgradableLevel_CashIncome ProvideLevelObject(int levelIndex)
    {
        IReadOnlyList<MachineLevelRangeBonusConfig> ranges = config.LevelRangeBonuses;
        int reached = GetReached(levelIndex).Count();
        bool hasNext = reached < ranges.Count;
        ISpendable[] costs = CreateCosts(levelIndex);
        return new(Context, CreateSpendablesConsumer(costs), levelIndex, costs, new BasicNumber(GetValue(levelIndex)))
        {
            CurrentBonusRangeIndex = Math.Max(reached - 1, 0),
            TotalBonusRangeCount = ranges.Count,
            LevelRangeBonus = reached > 0 ? ranges[reached - 1].bonus : 1,
            LevelRangeBonusAccumulated = GetBonus(levelIndex),
            CurrentRange = reached > 0 ? config.GetLevelRange(reached - 1) : (StartLevelIndex, hasNext ? ranges[0].levelIndex - 1 : MaxLevelIndex),
            HasNextRangeBonus = hasNext,
            NextRangeBonus = hasNext ? ranges[reached].bonus : 1,
            NextRange = hasNext ? config.GetLevelRange(reached) : default,
        };
    }

    private double GetBonus(int levelIndex) => GetReached(levelIndex).Aggregate(1d, static (product, range) => product * range.bonus);

    private IEnumerable<MachineLevelRangeBonusConfig> GetReached(int levelIndex) =>
        config.LevelRangeBonuses.TakeWhile(range => range.levelIndex <= levelIndex);
}

/// <summary>How far the income is between two bonuses.</summary>
public sealed class MachineCashIncomeLevelRangeBonusObject : IDisposable
{
    private readonly IUpgradable<MachineUpgradableLevel_CashIncome> _upgradable;
    private readonly BasicNumber _currentRangeIndex = new(), _nextRangeBonusValue = new(), _startLevelIndexOfNextRange = new(),
        _startLevelIndexOfCurrentRange = new(), _endLevelIndexOfCurrentRange = new();

    public MachineCashIncomeLevelRangeBonusObject(IUpgradable<MachineUpgradableLevel_CashIncome> upgradable)
    {
        _upgradable = upgradable;
        upgradable.OnUpgraded += OnUpgraded;
        upgradable.OnCurrentLevelChanged += Read;
        Read(upgradable);
    }

    /// <summary>An upgrade has brought the next bonus.</summary>
    public CallbackList<MachineCashIncomeLevelRangeBonusObject> OnNextRange { get; set; } = new();

    public INumber NextRangeBonusValue => _nextRangeBonusValue;
    public INumber CurrentRangeIndex => _currentRangeIndex;
    public INumber TotalRangeCount => ConstantNumber.Get(_upgradable.CurrentLevel!.TotalBonusRangeCount);
    public INumber StartLevelIndex_OfCurrentRange => _startLevelIndexOfCurrentRange;
    public INumber StartLevelIndex_OfNextRange => _startLevelIndexOfNextRange;
    public INumber EndLevelIndex_OfCurrentRange => _endLevelIndexOfCurrentRange;

    public void Dispose()
    {
        _upgradable.OnUpgraded -= OnUpgraded;
        _upgradable.OnCurrentLevelChanged -= Read;
    }

    private void Read(IUpgradable<MachineUpgradableLevel_CashIncome> upgradable)
    {
        MachineUpgradableLevel_CashIncome level = upgradable.CurrentLevel!;
        _nextRangeBonusValue.SetValue(level.NextRangeBonus);
        _currentRangeIndex.SetValue(level.CurrentBonusRangeIndex);
        _endLevelIndexOfCurrentRange.SetValue(level.CurrentRange.End);
        _startLevelIndexOfCurrentRange.SetValue(level.CurrentRange.Start);
        _startLevelIndexOfNextRange.SetValue(level.NextRange.Start);
    }

    private void OnUpgraded(IUpgradable upgradable)
    {
        if (_upgradable.CurrentLevel!.IsFirstLevelInRange) OnNextRange.Invoke(this);
    }
}
