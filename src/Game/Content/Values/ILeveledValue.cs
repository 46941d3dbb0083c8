namespace OstrelExtra.Composition;

/// <summary>A value for each level of something.</summary>
public interface ILeveledValue
{
    double GetCurrentLevel();

    /// <summary>With 1, that of the next level.</summary>
    double GetOffsetLevelValue(double lvlOffset);

    double GetValue(double lvl);
    bool GetIsMaxedLevel();
}
