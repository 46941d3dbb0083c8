namespace Brackwen.MachineFeatureV2;

/// <summary>A machine: each of its modules is one side of it.</summary>
public interface IMachineData_2025
{
    IMachineUnlockModule UnlockModule { get; }
    IMachineAssociationModule AssociationModule { get; }
    IMachineProductionModule ProductionModule { get; }
}
