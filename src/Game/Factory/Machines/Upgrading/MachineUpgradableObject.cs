using Brackwen.ContextScopeFeature;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2.Upgradable;

/// <summary>What a machine is like at each level, and what the level costs. Level indexes count from 0.</summary>
public abstract class BaseMachineUpgradableLevelProvider(
    IContentFunctioningContext context, CommonUpgradableConfig config, INumber costMultiplier, IContextScopesProvider contextScopesProvider,
    MachineUpgradeFailedHandler upgradeFailedHandler)
{
    public int MaxLevelIndex => config.MaxLevelIndex;

    public int StartLevelIndex => config.StartLevelIndex;

    protected IContentFunctioningContext Context => context;

    protected MachineUpgradeFailedHandler UpgradeFailedHandler => upgradeFailedHandler;

    /// <summary>What bonuses leave of a price.</summary>
    protected INumber CostMultiplier => costMultiplier;

    public abstract double GetValue(int levelIndex);

    /// <summary>What reaching a level costs in coins.</summary>
    public double GetPrice(int levelIndex) => config.CostFormulas
        .Where(static cost => cost.Resource is ICurrency { CurrencyType: CurrencyType_2025.Gold })
        .Sum(cost => Math.Ceiling(costMultiplier.Value * cost.GetAmount(context, levelIndex - 1)));

    /// <summary>Reaching a level costs what its formulas say for the one before.</summary>
    protected ISpendable[] CreateCosts(int levelIndex) => [.. config.CreateCosts(context, levelIndex - 1, [costMultiplier])];

    protected RuntimeSpendablesConsumer CreateSpendablesConsumer(IEnumerable<ISpendable> costs) =>
        new(context, new SpendablesProducer_FixedList(costs), [upgradeFailedHandler], contextScopesProvider: contextScopesProvider);
}

/// <summary>One of the two things about a machine that gain levels: its income or its speed. Levels that players see count from 1.</summary>
public sealed class MachineUpgradableObject : IDisposable
{
    private readonly IUpgradable<CommonUpgradableLevel> _upgradable;
    private readonly BaseMachineUpgradableLevelProvider _levels;
    private readonly UpgradableExtractedNumber<CommonUpgradableLevel> _currentLevelValue, _nextLevelValue;
    private readonly BasicNumber _currentLevel = new();
    private readonly UpgradableExtractedBool<CommonUpgradableLevel> _canUpgrade;

    public MachineUpgradableObject(IUpgradable<CommonUpgradableLevel> upgradable, BaseMachineUpgradableLevelProvider levels)
    {
        (_upgradable, _levels) = (upgradable, levels);
        _currentLevelValue = new(upgradable, static upgradable => upgradable.CurrentLevel!.Value);
        _nextLevelValue = new(upgradable, static upgradable => upgradable.NextLevel!.Value);
        _canUpgrade = new(upgradable, static upgradable => upgradable.NextLevel!.CanUpgrade);
        upgradable.OnCurrentLevelChanged += FollowLevel;
        FollowLevel(upgradable);
    }

    public CallbackList<MachineUpgradableObject> OnCurrentLevelChanged { get; set; } = new();

    public IUpgradable<CommonUpgradableLevel> Upgradable => _upgradable;
    public INumber Number_CurrentLevelValue => _currentLevelValue;
    public INumber Number_NextLevelValue => _nextLevelValue;
    public INumber Number_CurrentLevel => _currentLevel;
    public double LevelZeroValue => _levels.GetValue(0);
    public double FirstLevelValue => _levels.GetValue(_levels.StartLevelIndex);
    public double LastLevelValue => _levels.GetValue(_levels.MaxLevelIndex);
    public int CurrentLevel => _upgradable.CurrentLevel!.LevelIndex + 1;
    public int MaxLevel => _levels.MaxLevelIndex + 1;
    public bool MaxUpgraded => CurrentLevel >= MaxLevel;

    /// <summary>Whether the next level can be paid for; at the last one it means nothing.</summary>
    public IBool CanUpgrade => _canUpgrade;
    public IReadOnlyList<ISpendable> UpgradeCosts => _upgradable.NextLevel!.Costs;
    public IReadOnlyList<IConditionWithCheck> Requirements => _upgradable.NextLevel!.Requirements;

    /// <summary>Null if there is no such level.</summary>
    public double? GetLevelValue(int levelIndex) => levelIndex >= 0 && levelIndex <= _levels.MaxLevelIndex ? _levels.GetValue(levelIndex) : null;

    /// <summary>What all levels up to this one cost in coins.</summary>
    public double GetPriceUpTo(int levelIndex)
    {
        double price = 0;
        for (int next = CurrentLevel; next <= levelIndex; next++) price += _levels.GetPrice(next);
        return price;
    }

    /// <summary>Sets the level without price, and only to one that there is.</summary>
    public void TrySetLevelIndex(int levelIndex)
    {
        if (levelIndex >= _levels.StartLevelIndex && levelIndex <= _levels.MaxLevelIndex) _upgradable.SetCurrentLevel(levelIndex);
    }

    public void Dispose()
    {
        _upgradable.OnCurrentLevelChanged -= FollowLevel;
        _canUpgrade.Dispose();
        _currentLevelValue.Dispose();
        _nextLevelValue.Dispose();
    }

    private void FollowLevel(IUpgradable<CommonUpgradableLevel> upgradable)
    {
        _currentLevel.SetValue(CurrentLevel);
        OnCurrentLevelChanged.Invoke(this);
    }
}
