namespace GameFrameworkV1;

/// <summary>Whether there is no higher level.</summary>
public sealed class ComplexBool_LevelableMaxed(ILevelable levelable) : DerivedValue<bool>(
    () => levelable.LevelIndex.Value >= levelable.MaxLevelIndex.Value, levelable.LevelIndex, levelable.MaxLevelIndex), IBool;
