namespace Brackwen.MachineFeatureV2;

public interface IMachineSlotAssociationModule
{
    /// <summary>Null while the place is empty.</summary>
    IMachineData_2025? Machine { get; }
}
