namespace Brackwen.MachineFeatureV2;

/// <summary>What screens show of a machine.</summary>
public interface IMachineDisplayUI
{
    IMachineSheetData_2025 MachineSheetData { get; }
}
