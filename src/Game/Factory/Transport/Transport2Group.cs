using Engine;
using GameFrameworkV1;

namespace Brackwen.TransportFeature;

/// <summary>Transporters with the same work.</summary>
[DeclaredOnly]
public sealed class Transport2Group : AssetContent
{
    /// <summary>In order of service.</summary>
    public IReadOnlyList<ITransporter2> Transporters => [];
}
