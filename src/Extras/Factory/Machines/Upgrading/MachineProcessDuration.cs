using Upgradable_v2;

namespace Brackwen.MachineFeatureV2.Upgradable.ProcessDuration;

public sealed class MachineUpgradableLevel_ProcessDuration_View : CommonUpgradableLevelView<MachineUpgradableLevel_ProcessDuration>
{
    public int LevelIndex_AtNextEvolve => Data == null ? 0 : Data.EndLevelIndex_OfCurrentEvolve + 1;
    public int EvolveIndex => Data?.EvolveIndex ?? 0;
    public bool ShouldEvolve => Data?.ShouldEvolve ?? false;
    public bool HasNextEvolve => Data?.HasNextEvolve ?? false;
}

public sealed class MachineUpgradableView_ProcessDuration : IUpgradableView<MachineUpgradableLevel_ProcessDuration>;
