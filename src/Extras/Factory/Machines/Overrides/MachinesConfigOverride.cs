using System.Text.Json;
using Engine;

namespace Brackwen.MachineFeatureV2;

// The text that describes other rules for machines. Members are called as in there; what is left out stays as authored.

public sealed record MachineCollectionConfigJson(List<MachineConfigJson>? machines);

/// <param name="machineType">In lower case.</param>
public sealed record MachineConfigJson(
    string? machineType, MachineProcessDurationUpgradeJson? processDurationUpgrade, MachineIncomeUpgradeJson? incomeUpgrade, MachineUnlockJson? unlock);

/// <summary>Hands a text about several machines to each of them. It has to come before they wake up.</summary>
public sealed class MachinesConfigOverrideJsonSetter : AuthoredAsset
{
    public List<MachineDataCSO> targetMachines = [];

    public void SetJson(string json)
    {
        MachineCollectionConfigJson? all;
        try
        {
            all = MachineJson.Read<MachineCollectionConfigJson>(json);
        }
        catch (JsonException exception)
        {
            Logger.Error<MachinesConfigOverrideJsonSetter>("Failed to parse the machines: {0}", exception.Message);
            return;
        }
        foreach (MachineConfigJson changed in all?.machines ?? [])
        {
            MachineDataCSO? machine = targetMachines.Find(machine => machine.infoModuleConfig.machineType.ToString().ToLowerInvariant() == changed.machineType);
            machine?.OverrideModule.AddOverrideInputItems([
                .. Describe(MachineOverrideModule.ProcessDurationUpgradeConfigKey, changed.processDurationUpgrade),
                .. Describe(MachineOverrideModule.IncomeUpgradeConfigKey, changed.incomeUpgrade),
                .. Describe(MachineOverrideModule.UnlockConfigKey, changed.unlock),
            ]);
        }

        static IEnumerable<OverrideInputItem> Describe<T>(string key, T? part) where T : class =>
            part == null ? [] : [new(key, JsonSerializer.Serialize(part))];
    }
}
