/*
 * Reports unlocks, upgrades and evolutions of machines. The place of the machine is part of the
 * event name, so changing PlaceOf renames the events.
 */
using Brackwen.MachineFeatureV2;
using Brackwen.MachineFeatureV2.Upgradable;

namespace Varrow;

public static partial class Analytics
{
    public static void OnMachineUnlocked(IMachineData_2025 machine)
    {
        LogEvent(AllButAppsflyer, $"f{WorldNumber}_unlock_{PlaceOf(machine)}");
        // Both upgrade tracks begin at level 1.
        Publisher?.TrackLevelIdle(machine, 1, isUpgradeIncome: true);
        Publisher?.TrackLevelIdle(machine, 1, isUpgradeIncome: false);
    }

    public static void OnMachineUpgraded(IMachineData_2025 machine, MachineUpgradableObject upgradable, bool isIncomeUpgrade)
    {
        // Level 1 was already told by OnMachineUnlocked.
        if (upgradable.CurrentLevel > 1) Publisher?.TrackLevelIdle(machine, upgradable.CurrentLevel, isIncomeUpgrade);
    }

    public static void OnMachineEvolved(IMachineData_2025 machine) => LogEvent(
        AllButAppsflyer, $"f{WorldNumber}_evolve_{PlaceOf(machine)}_{Write(machine.UpgradeModule.MachineEvolveObject.CurrentEvolveIndex)}");

    /// <summary>Counted from 1.</summary>
    private static string PlaceOf(IMachineData_2025 machine)
    {
        // The second group, a chain, with its third machine gives "chain_2_3". Without a group it
        // is "peeling_0_3"; the 0 stands for no group.
        IMachineGroupData? group = machine.AssociationModule.Group;
        return $"{(group?.GroupType.IsChain() == true ? "chain" : "peeling")}_{group?.Index + 1 ?? 0}_{machine.AssociationModule.IndexInGroup + 1}";
    }
}
