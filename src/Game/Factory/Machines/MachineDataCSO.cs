using Engine;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>A machine: each of its modules is one side of it.</summary>
public interface IMachineData_2025
{
    IMachineUnlockModule UnlockModule { get; }
    IMachineInfoModule InfoModule { get; }
    IMachineDisplayModule DisplayModule { get; }
    IMachineAssociationModule AssociationModule { get; }
    IMachineParametersModule ParametersModule { get; }
    IMachineProductionModule ProductionModule { get; }
    IMachineActionModule ActionModule { get; }
    IMachineValueTriggerModule ValueTriggerModule { get; }
    IMachineQueryModule QueryModule { get; }
}
