using Engine;
using GameFrameworkV1;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what the factory of a live event has made since the player joined.</summary>
[DeclaredOnly]
public sealed class WorldLTEStatistics : AssetContent
{
    public INumber TotalProducedCount { get; } = ConstantNumber.Get(0);
}
