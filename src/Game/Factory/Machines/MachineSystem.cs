using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>All machines of a world and the places where they stand.</summary>
[DeclaredOnly]
public sealed class MachineSystem : AssetContent
{
    /// <summary>Of every factory level.</summary>
    public IReadOnlyList<IMachineData_2025> AllMachines => [];
}
