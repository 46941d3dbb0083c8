using Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;
using Brackwen.SplitTestV2Feature;
using Brackwen.StorageFeature;
using Engine;
using GameFrameworkV1;
using Upgradable_v2;

namespace Brackwen.MachineFeatureV2;

/// <summary>Authored: what one machine is told.</summary>
public sealed class MachineOverrideConfig
{
    [Needed] public MachineDataCSO targetMachine = null!;
    public List<OverrideInputItemConfig> inputItemConfigs = [];

    public IEnumerable<OverrideInputItem> CreateOverrideInputItems() =>
        inputItemConfigs.Select(static item => new OverrideInputItem(item.overrideItemKey, item.inputValue));

    public sealed class OverrideInputItemConfig
    {
        public string overrideItemKey = "", inputValue = "";
    }
}

/// <summary>Gives machines other rules, by the player's group.</summary>
public sealed class SplitTestV2Handler_MachineConfigOverrides : SplitTestV2Handler
{
    public List<SplitTestGroupConfig> splitTestGroups = [];

    /// <summary>Machines read their rules as they wake up.</summary>
    protected override void DoInitBind()
    {
        base.DoInitBind();
        Activate();
    }

    protected override void DoHandle(int currentGroupIndex)
    {
        Logger.Log<SplitTestV2Handler_MachineConfigOverrides>("SplitTestV2Handler_MachineSystemOverride currentGroupIndex={0}", currentGroupIndex);
        if (splitTestGroups.Find(group => group.targetGroupIndex == currentGroupIndex) is not { } group) return;
        foreach (MachineOverrideConfig change in group.machineOverrideConfigs)
            change.targetMachine.OverrideModule.AddOverrideInputItems(change.CreateOverrideInputItems());
        foreach (Storage2LoadModifier_ConvertAllPackages interceptor in group.storage2LoadedPackageInterceptors) interceptor.SetOverrideEnabled(true);
    }

    public sealed class SplitTestGroupConfig
    {
        public int targetGroupIndex;
        public List<MachineOverrideConfig> machineOverrideConfigs = [];

        /// <summary>Turn what lies in storages into what the machines make now.</summary>
        public List<Storage2LoadModifier_ConvertAllPackages> storage2LoadedPackageInterceptors = [];
    }
}

/// <summary>Gives machines other levels of speed, by the player's group.</summary>
public sealed class SplitTestV2Handler_MachineUpgrade : SplitTestV2Handler
{
    public List<Entry> machineDataCSOs = [];

    /// <inheritdoc cref="SplitTestV2Handler_MachineConfigOverrides.DoInitBind"/>
    protected override void DoInitBind()
    {
        base.DoInitBind();
        Activate();
    }

    protected override void DoHandle(int currentGroupIndex)
    {
        foreach (Entry entry in machineDataCSOs)
        {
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
        public bool overrideMaxLevelIndex, overrideValueFomula, overrideCostFormulas, overrideEvolveConfigs;
        public int maxLevelIndex;
        public ICalculator? valueFormula;
        public List<CommonUpgradableCostFormulaConfig> costFormulas = [];
        public List<MachineEvolveConfig> evolveConfigs = [];

        public MachineUpgradableConfig_ProcessDuration_Override Create() => new(
            overrideMaxLevelIndex ? maxLevelIndex : null, overrideValueFomula ? valueFormula : null,
            overrideCostFormulas ? costFormulas : null, overrideEvolveConfigs ? evolveConfigs : null);
    }
}
