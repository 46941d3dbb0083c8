using Brackwen.PackageFeature;
using OstrelExtra.DataArchitecture;

namespace Brackwen.StatisticsFeature;

/// <summary>How much of a product a world has made.</summary>
public sealed class PackageStat(PackageMapping mapping)
{
    public readonly EventedLong ProducedCount = new();

    public PackageMapping Mapping => mapping;
}
