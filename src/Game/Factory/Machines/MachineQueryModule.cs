namespace Brackwen.MachineFeatureV2;

/// <summary>What a machine would do at other levels.</summary>
public interface IMachineQueryModule
{
    /// <summary>Products per second; 0 at a level that does not exist.</summary>
    double CalcProduction_AtLevelIndex(int levelIndex, bool ignoreCurrentBonus);

    /// <summary>In seconds; -1 at a level that does not exist.</summary>
    double CalcProcessDuration_AtLevelIndex_NoBonus(int levelIndex);
}

public sealed class MachineQueryModule(IMachineData_2025 machine) : IMachineQueryModule
{
    public static double ComputeProductionFormula(double processSpeed, double outputsPerProcess, double processThreadsCount) =>
        processSpeed * outputsPerProcess * processThreadsCount;

    public double CalcProduction_AtLevelIndex(int levelIndex, bool ignoreCurrentBonus)
    {
        double duration = CalcProcessDuration_AtLevelIndex_NoBonus(levelIndex);
        if (duration <= 0) return 0;
        double speed = 1 / duration;
        if (!ignoreCurrentBonus) speed = machine.BonusesModule.BonusEndpointsUsage_Speed.BonusCalculator.Calculate(speed);
        return ComputeProductionFormula(speed, machine.ProductionModule.OutputsPerProcess, machine.ParametersModule.ProcessThreadsCount.Value);
    }

    public double CalcProcessDuration_AtLevelIndex_NoBonus(int levelIndex) =>
        machine.UpgradeModule.ProcessDurationUpgradable.GetLevelValue(levelIndex) ?? -1;
}
