using Brackwen.PackageFeature;
using Engine;

namespace Brackwen.StatisticsFeature;

/// <summary>Anything that makes a product. Rates are per second.</summary>
public interface IProducer
{
    event Action<IProducer> OnProductionChanged;

    /// <summary>Products of what it takes in at once.</summary>
    double OutputCountMultiplier { get; }

    /// <summary>What it could make if it never ran dry.</summary>
    double SelfProduction { get; }

    /// <summary>How much more a product is worth than what it was made of.</summary>
    double SelfValueMult { get; }
    PackageMapping? ProductionPackageMapping { get; }
    ProductionStat? ProductionStat { get; }
    string DisplayName { get; }
}

/// <summary>What a producer really makes, given what it gets.</summary>
[DeclaredOnly]
public sealed class ProductionStat(IProducer producer)
{
    public IProducer Producer => producer;

    public double RealProduction => 0;

    public double TotalValueMult => 0;
}
