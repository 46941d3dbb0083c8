using DynamicBonuses;

namespace Brackwen.MachineFeatureV2;

/// <summary>Authored: what the screens of all machines share.</summary>
public sealed class MachineDisplayUISharedConfig
{
    /// <summary>More bonuses that count among what raises a machine's income.</summary>
    public List<BonusEndpoint> summaryExtraBonusEndpoints = [];
}

/// <summary>What screens show of a machine.</summary>
public interface IMachineDisplayUI
{
    IMachineSheetData_2025 MachineSheetData { get; }

    /// <summary>Everything that raises the machine's income.</summary>
    IReadOnlyList<IBonusContainer> SummaryBonusContainers { get; }
}

public sealed class MachineDisplayUI : IMachineDisplayUI
{
    private readonly MachineSheetData_2025 _machineSheetData = new();

    public IMachineSheetData_2025 MachineSheetData => _machineSheetData;

    public IReadOnlyList<IBonusContainer> SummaryBonusContainers { get; private set; } = [];

    public void Initialize(IMachineData_2025 machine, MachineDisplayUISharedConfig sharedConfig, MachineSlotSequencesManager slotSequencesManager)
    {
        SummaryBonusContainers = [machine.BonusesModule.BonusEndpointsUsage_Income.BonusCalculator,
            .. sharedConfig.summaryExtraBonusEndpoints.Select(static endpoint => endpoint.BonusValueCombiner)];
        _machineSheetData.Initialize(machine, slotSequencesManager);
    }

    public void Setup() => _machineSheetData.Setup();

    public void Teardown() => _machineSheetData.Teardown();
}
