using Varrow;

namespace Brackwen.MachineFeatureV2;

/// <summary>What the sheet of a machine shows.</summary>
public interface IMachineSheetData_2025 : ISheetData
{
    IMachineData_2025? Machine { get; }
}
