using Engine;

namespace Brackwen.MachineFeatureV2;

[DeclaredOnly]
public static class MachineSystemExtensions
{
    /// <summary>Those that the present factory level has room for.</summary>
    public static IEnumerable<IMachineData_2025> GetMainMachines_OfCurrentPrestige(this MachineSystem machineSystem) => [];
}
