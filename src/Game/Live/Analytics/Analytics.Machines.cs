using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;
using Engine;

namespace Varrow;

public static partial class Analytics
{
    [DeclaredOnly]
    public static void OnMachineUnlocked(IMachineData_2025 machine) { }

    [DeclaredOnly]
    public static void OnMachineUpgraded(IMachineData_2025 machine, MachineUpgradableObject upgradable, bool isIncomeUpgrade) { }

    [DeclaredOnly]
    public static void OnMachineEvolved(IMachineData_2025 machine) { }
}
