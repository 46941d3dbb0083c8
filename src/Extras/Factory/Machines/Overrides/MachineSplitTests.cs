using Brackwen.SplitTestV2Feature;
using Brackwen.StorageFeature;
using Engine;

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
