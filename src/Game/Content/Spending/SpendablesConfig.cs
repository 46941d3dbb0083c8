using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Authored: what something costs, each part reckoned by a calculator.</summary>
public abstract class SpendablesConfig
{
    public List<Entry> entries = [];

    public sealed class Entry
    {
        [Needed] public AssetResource_Abstract resource = null!;
        [Needed] public ICalculatorCreator amountCalculator = null!;
    }
}

/// <summary>The calculators get 0.</summary>
public sealed class SpendablesConfig_Simple : SpendablesConfig;

/// <inheritdoc cref="SpendablesConfig_Simple"/>
public sealed class SpendablesConfig_Unlocking : SpendablesConfig;

/// <summary>The calculators get the level, counted from 0.</summary>
public sealed class SpendablesConfig_Leveling : SpendablesConfig
{
    public bool TryGetCalculator(IResource resource, out ICalculatorCreator? calculator)
    {
        calculator = entries.Find(entry => entry.resource == resource)?.amountCalculator;
        if (calculator == null) Logger.Log<SpendablesConfig_Leveling>("Cannot find {0} with resource {1}", nameof(ICalculatorCreator), resource);
        return calculator != null;
    }
}
