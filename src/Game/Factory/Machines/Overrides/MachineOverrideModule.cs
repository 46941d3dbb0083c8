namespace Brackwen.MachineFeatureV2;

public sealed class MachineOverrideModuleConfig;

public sealed class MachineOverrideModule
{
    public void Initialize(MachineOverrideModuleConfig config, MachineDataCSO machine) { }

    public T GetOverrideConfig<T>(T defaultValue) => defaultValue;

    public bool ShowsDisplayNumber(bool defaultValue) => defaultValue;
}
