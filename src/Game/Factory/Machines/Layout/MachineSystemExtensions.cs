using Brackwen.MachineFeature_Old;
using Brackwen.PackageFeature;

namespace Brackwen.MachineFeatureV2;

/// <summary>Which machines matter for what. Main machines turn wood into something else; the others pack it.</summary>
public static class MachineSystemExtensions
{
    public static IEnumerable<IMachineSlotLine> GetSlotLines_InPeelingArea(this IMachineSystem machineSystem) =>
        machineSystem.AllMachineSlotLines.Where(line => line.LineType.IsPeeling());

    public static IEnumerable<IMachineSlotLine> GetSlotLines_InChainArea(this IMachineSystem machineSystem) =>
        machineSystem.AllMachineSlotLines.Where(line => line.LineType.IsChain());

    public static IEnumerable<IMachineGroupData> GetMachineGroups_InChainArea(this IMachineSystem machineSystem) =>
        machineSystem.AllMachineGroups.Where(group => group.GroupType.IsChain());

    public static IEnumerable<IMachineGroupData> GetMachineGroups_InPeelingArea(this IMachineSystem machineSystem) =>
        machineSystem.AllMachineGroups.Where(group => group.GroupType.IsPeeling());

    public static IEnumerable<IMachineData_2025> GetMainMachines_OfEntireGame(this IMachineSystem machineSystem) =>
        machineSystem.AllMachines.Where(IsMainMachine);

    /// <summary>The main machines that the present factory level has room for.</summary>
    public static IEnumerable<IMachineData_2025> GetMainMachines_OfCurrentPrestige(this IMachineSystem machineSystem) =>
        machineSystem.AllMachineSlots.Select(slot => slot.AssociationModule.Machine).OfType<IMachineData_2025>().Where(IsMainMachine);

    public static IEnumerable<IMachineData_2025> GetMainMachines_Unlocked(this IMachineSystem machineSystem) =>
        machineSystem.GetMainMachines_OfCurrentPrestige().Where(machine => machine.UnlockModule.IsUnlocked.Value);

    /// <summary>What they all pay, as busy as they are now.</summary>
    public static double GetIncomePerMinute(this IMachineSystem machineSystem) =>
        machineSystem.GetMainMachines_Unlocked()
            .Sum(static machine => machine.ParametersModule.IncomePerMinute * machine.ProductionModule.ProcessRunner.BusyShare);

    /// <summary>What they could pay if they never waited.</summary>
    public static double GetBestIncomePerMinute(this IMachineSystem machineSystem) =>
        machineSystem.GetMainMachines_Unlocked().Sum(static machine => machine.ParametersModule.IncomePerMinute);

    /// <summary>The machine with the highest income comes last.</summary>
    public static IEnumerable<IMachineData_2025> GetMainMachines_Unlocked_OrderByIncome(this IMachineSystem machineSystem) =>
        machineSystem.GetMainMachines_Unlocked().OrderBy(machine => machine.ParametersModule.ProcessEarning.Value);

    public static IEnumerable<IMachineData_2025> GetPeelingMachines(this IMachineSystem machineSystem) =>
        machineSystem.AllMachines.Where(static machine => machine.InfoModule.IsPreprocess).OrderBy(static machine => machine.InfoModule.MachineType);

    /// <summary>The machines that make what leaves the chains.</summary>
    public static IEnumerable<IMachineData_2025> GetMachinesWithSellables(this IMachineSystem machineSystem) =>
        machineSystem.GetSlotLines_InChainArea().Select(line => line.GetOutputMachine()).OfType<IMachineData_2025>();

    /// <summary>The product can be sold now.</summary>
    public static bool HasProduction(this IMachineSystem machineSystem, PackageMapping mapping) =>
        machineSystem.GetMachinesWithSellables().Any(machine => machine.ProductionModule.ProductionPackageMapping == mapping);

    private static bool IsMainMachine(IMachineData_2025 machine) => machine.InfoModule.FilterType.IsMainMachine();
}
