using Engine;

namespace Brackwen.MachineFeatureV2;

/// <summary>Authored: what a test changes about a machine.</summary>
[DeclaredOnly]
public sealed class MachineOverrideModuleConfig;

/// <summary>Gives a machine other rules than its authored ones, for a test. So far the authored ones always hold.</summary>
[DeclaredOnly]
public sealed class MachineOverrideModule
{
    public void Initialize(MachineOverrideModuleConfig config, MachineDataCSO machine) { }

    public T GetOverrideConfig<T>(T defaultValue) => defaultValue;

    public bool ShowsDisplayNumber(bool defaultValue) => defaultValue;
}
