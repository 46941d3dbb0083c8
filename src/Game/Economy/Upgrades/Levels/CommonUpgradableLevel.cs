using Brackwen;
using Engine;
using GameFrameworkV1;
using KZRA.Core;

namespace Upgradable_v2;

/// <summary>Authored: the levels of something, by formulas.</summary>
public class CommonUpgradableConfig
{
    /// <summary>Save files know it by this.</summary>
    public string id = "";

    public int startLevelIndex, maxLevelIndex;

    public ICalculatorCreator? valueFormula;

    public List<CommonUpgradableCostFormulaConfig> costFormulas = [];

    private ICalculator? _valueCalculator;

    public CommonUpgradableConfig() { }

    public CommonUpgradableConfig(
        string id, int startLevelIndex, int maxLevelIndex, ICalculator? valueFormula, IEnumerable<CommonUpgradableCostFormulaConfig> costFormulas) =>
        (this.id, this.startLevelIndex, this.maxLevelIndex, _valueCalculator, this.costFormulas) =
        (id, startLevelIndex, maxLevelIndex, valueFormula, [.. costFormulas]);

    public string Id => id;

    public int StartLevelIndex => startLevelIndex;

    public virtual int MaxLevelIndex => maxLevelIndex;

    public virtual ICalculator? ValueFormula => _valueCalculator ??= valueFormula?.CreateCalculator(null!, null);

    public virtual IReadOnlyList<CommonUpgradableCostFormulaConfig> CostFormulas => costFormulas;

    /// <param name="mults">The price follows them.</param>
    public IEnumerable<ISpendable> CreateCosts(IContentFunctioningContext context, int level, IReadOnlyList<INumber> mults)
    {
        foreach (CommonUpgradableCostFormulaConfig cost in CostFormulas) yield return cost.CreateSpendable(context, level, mults);
    }
}

/// <summary>Authored: what the levels cost in one resource.</summary>
public sealed class CommonUpgradableCostFormulaConfig
{
    [Needed] public AssetResource_Abstract resource = null!;

    [Needed] public ICalculatorCreator formula = null!;

    private ICalculator? _calculator;

    public IResource Resource => resource;

    public static CommonUpgradableCostFormulaConfig Create(AssetResource_Abstract resource, ICalculator calculator) =>
        new() { resource = resource, _calculator = calculator };

    /// <summary>As the formula says: neither multiplied nor rounded.</summary>
    public double GetAmount(IContentFunctioningContext context, int level)
    {
        _calculator ??= formula.CreateCalculator(context, null) ?? throw new InvalidOperationException($"A price in {resource} lacks its formula");
        return _calculator.Calculate(level);
    }

    /// <summary>Makes the price of a level, rounded up to a whole amount.</summary>
    public ISpendable CreateSpendable(IContentFunctioningContext context, int level, IReadOnlyList<INumber> mults)
    {
        INumber amount = new BasicNumber(GetAmount(context, level));
        if (mults.Count > 0) amount = new CombinedNumber(CombinedNumber.CombineMode.Product, [.. mults, amount]);
        return new RuntimeResourceSpendable_Basic(
            context, resource, new RoundingNumber(amount, NumberRoundingType.Ceil), disposeAmountAlong: true);
    }
}

/// <summary>A level with a price in resources, and with what must be reached first.</summary>
public class CommonUpgradableLevel : IUpgradableLevel_WithValue
{
    private readonly ISpendablesConsumer _spendablesConsumer;
    private readonly ISpendable[] _costs;
    private readonly IConditionWithCheck[] _requirements;
    private readonly IBool _canUpgrade;

    public CommonUpgradableLevel(
        IContentFunctioningContext context, ISpendablesConsumer spendablesConsumer, int levelIndex, IEnumerable<ISpendable> costs,
        IEnumerable<IConditionWithCheck> requirements, INumber value)
    {
        (_spendablesConsumer, LevelIndex, _costs, _requirements, Value) = (spendablesConsumer, levelIndex, [.. costs], [.. requirements], value);
        IBool[] needs = [.. _costs.Select(static cost => cost.IsSpendable), .. _requirements.Select(static requirement => requirement.IsMet)];
        _canUpgrade = needs.Length == 0 ? ConstantBool.True : new CombinedBool(context, LogicOperator.AND, needs);
    }

    public virtual int LevelIndex { get; }

    public virtual INumber Value { get; }

    public IReadOnlyList<ISpendable> Costs => _costs;

    public IReadOnlyList<IConditionWithCheck> Requirements => _requirements;

    public IBool CanUpgrade => _canUpgrade;

    public virtual bool CanUpgradeToThisLevel => _canUpgrade.Value;

    public virtual bool CheckAndSpendUpgradeCosts()
    {
        foreach (IConditionWithCheck requirement in _requirements)
            if (!requirement.CheckRequirement()) return false;
        bool hasPaid = false;
        _spendablesConsumer.OnSpendSuccess += OnPaid;
        _spendablesConsumer.TrySpend();
        _spendablesConsumer.OnSpendSuccess -= OnPaid;
        return hasPaid;

        void OnPaid(ISpendablesConsumer consumer) => hasPaid = true;
    }

    public virtual void Dispose()
    {
        _costs.DisposeOrDestroyAll();
        _requirements.DisposeOrDestroyAll();
        Value.Dispose();
        _canUpgrade.Dispose();
        (_spendablesConsumer as IRuntimeContent)?.Destroy();
        GC.SuppressFinalize(this);
    }
}
