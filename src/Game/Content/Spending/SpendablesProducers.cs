using GameFrameworkV1;

namespace Brackwen;

/// <summary>Hands out given spendables. They end with the price that takes them, so it serves one price only.</summary>
public sealed class SpendablesProducer_FixedList(IEnumerable<ISpendable> spendables) : ISpendablesProducer
{
    private readonly List<ISpendable> _spendables = [.. spendables];

    public void FillSpendableList(IContentFunctioningContext context, ICollection<ISpendable> list)
    {
        foreach (ISpendable spendable in _spendables) list.Add(spendable);
    }
}

/// <summary>Makes a part of the price for each entry.</summary>
public abstract class SpendablesProducer_Config(SpendablesConfig config) : ISpendablesProducer
{
    public void FillSpendableList(IContentFunctioningContext context, ICollection<ISpendable> list)
    {
        foreach (SpendablesConfig.Entry entry in config.entries)
        {
            INumber amount = CreateAmount(entry.amountCalculator.CreateCalculator(context, null)!);
            list.Add(new RuntimeResourceSpendable_Basic(context, entry.resource, amount, disposeAmountAlong: true));
        }
    }

    protected virtual INumber CreateAmount(ICalculator calculator) => new BasicNumber(calculator.Calculate(0));
}

public sealed class SpendablesProducer_Simple(SpendablesConfig_Simple config) : SpendablesProducer_Config(config);

public sealed class SpendablesProducer_Unlock(SpendablesConfig_Unlocking config) : SpendablesProducer_Config(config);

/// <summary>The price follows the level.</summary>
public sealed class SpendablesProducer_Leveling(SpendablesConfig_Leveling config, INumber levelIndex) : SpendablesProducer_Config(config)
{
    public SpendablesProducer_Leveling(SpendablesConfig_Leveling config, ILevelable levelable) : this(config, levelable.LevelIndex) { }

    public SpendablesProducer_Leveling(SpendablesConfig_Leveling config, int levelIndex) : this(config, ConstantNumber.Get(levelIndex)) { }

    protected override INumber CreateAmount(ICalculator calculator) => new CalculatedNumber(levelIndex, calculator);
}
