/*
 * Hands each listed machine the process duration override of the player's test group. DoHandle
 * uses the group index as a position in each machine's list, and Create turns the marked fields of
 * that entry into the override. A machine without an entry for the group is logged and left as it
 * is, and the others still get theirs.
 */
using Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;
using Brackwen.SplitTestV2Feature;
using Engine;
using GameFrameworkV1;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2;

/// <summary>Gives machines other levels of speed, by the player's group.</summary>
public sealed class SplitTestV2Handler_MachineUpgrade : SplitTestV2Handler
{
    public List<Entry> machineDataCSOs = [];

    protected override void DoHandle(int currentGroupIndex)
    {
        foreach (Entry entry in machineDataCSOs)
        {
            // With two entries, 0 and 1 are valid; -1 and 2 are logged.
            if (currentGroupIndex >= 0 && currentGroupIndex < entry.splitTestGroupEntries.Count)
                entry.machineDataCSO.UpgradeModule.SetOverrideConfigs(entry.splitTestGroupEntries[currentGroupIndex].processDurationUpgrade.Create(), null);
            else
                Logger.Error<SplitTestV2Handler_MachineUpgrade>("{0} has no entry for the group {1}", entry.machineDataCSO, currentGroupIndex);
        }
    }

    public sealed class Entry
    {
        [Needed] public MachineDataCSO machineDataCSO = null!;

        /// <summary>One for each group.</summary>
        public List<GroupEntry> splitTestGroupEntries = [];
    }

    public sealed class GroupEntry
    {
        public ProcessDurationUpgrade processDurationUpgrade = new();
    }

    /// <summary>Changes only what is marked.</summary>
    public sealed class ProcessDurationUpgrade
    {
        /// <summary>
        /// An unmarked value is dropped even if it is filled in below.
        /// </summary>
        public bool overrideMaxLevelIndex, overrideValueFomula, overrideCostFormulas, overrideEvolveConfigs;
        public int maxLevelIndex;
        public ICalculator? valueFormula;
        public List<CommonUpgradableCostFormulaConfig> costFormulas = [];
        public List<MachineEvolveConfig> evolveConfigs = [];

        /// <summary>
        /// Null stands for unchanged, so a marked valueFormula that was left empty has the same
        /// effect as an unmarked one.
        /// </summary>
        public MachineUpgradableConfig_ProcessDuration_Override Create() => new(
            overrideMaxLevelIndex ? maxLevelIndex : null, overrideValueFomula ? valueFormula : null,
            overrideCostFormulas ? costFormulas : null, overrideEvolveConfigs ? evolveConfigs : null);
    }
}
