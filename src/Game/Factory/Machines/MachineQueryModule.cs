namespace Brackwen.MachineFeatureV2;

/// <summary>What a machine would do at other levels.</summary>
public interface IMachineQueryModule
{
    /// <summary>Products per second; 0 at a level that does not exist.</summary>
    double CalcProduction_AtLevelIndex(int levelIndex, bool ignoreCurrentBonus);

    /// <summary>In seconds; -1 at a level that does not exist.</summary>
    double CalcProcessDuration_AtLevelIndex_NoBonus(int levelIndex);
}
