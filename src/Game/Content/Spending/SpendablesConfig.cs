using System.Diagnostics.CodeAnalysis;
using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Authored: what something costs, each part reckoned by a calculator.</summary>
public abstract class SpendablesConfig
{
    public List<Entry> entries = [];

    /// <summary>A price, written as a resource and a formula: <c>cash 100*1.2^x</c>.</summary>
    public sealed class Entry : IFromText<Entry>
    {
        [Needed] public AssetResource_Abstract resource = null!;
        [Needed] public ICalculatorCreator amountCalculator = null!;

        static bool IFromText<Entry>.TryRead(FieldText from, [MaybeNullWhen(false)] out Entry value)
        {
            value = null;
            if (from.Text.Split(' ', 2, StringSplitOptions.TrimEntries) is not [var id, var formula])
                return from.Expected("a resource and a formula");
            if (!from.Part(id).TryFind(out AssetResource_Abstract? resource)) return false;
            value = new()
            {
                resource = resource,
                amountCalculator = new CalculatorConfig_Common { mode = CalculatorConfig_Common.Modes.Formula, formula = formula },
            };
            return true;
        }
    }
}

/// <summary>Prices that don't depend on a level: their calculators get 0.</summary>
public sealed class SpendablesConfig_Simple : SpendablesConfig;

/// <inheritdoc cref="SpendablesConfig_Simple"/>
public sealed class SpendablesConfig_Unlocking : SpendablesConfig;

/// <summary>The calculators get the level, counted from 0.</summary>
public sealed class SpendablesConfig_Leveling : SpendablesConfig
{
    public bool TryGetCalculator(IResource resource, out ICalculatorCreator? calculator)
    {
        calculator = entries.Find(entry => entry.resource == resource)?.amountCalculator;
        if (calculator == null)
            Logger.Log<SpendablesConfig_Leveling>("Cannot find {0} with resource {1}", nameof(ICalculatorCreator), resource);
        return calculator != null;
    }
}
