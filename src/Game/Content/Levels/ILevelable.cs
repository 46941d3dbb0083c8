namespace GameFrameworkV1;

/// <summary>Has levels, counted from 0.</summary>
public interface ILevelable
{
    INumber LevelIndex { get; }
    INumber MaxLevelIndex { get; }
}

public interface ILevelableWithControl : ILevelable
{
    void SetLevelIndex(int levelIndex);
}

public sealed class BasicLevelable(INumber maxLevelIndex) : ILevelableWithControl
{
    private readonly BasicNumber _levelIndex = new();

    public INumber LevelIndex => _levelIndex;

    public INumber MaxLevelIndex => maxLevelIndex;

    /// <summary>Keeps within the levels that there are.</summary>
    public void SetLevelIndex(int levelIndex) => _levelIndex.SetValue(Math.Truncate(Math.Clamp(levelIndex, 0, maxLevelIndex.Value)));
}

/// <summary>Whether there is no higher level.</summary>
public sealed class ComplexBool_LevelableMaxed(ILevelable levelable) : DerivedValue<bool>(
    () => levelable.LevelIndex.Value >= levelable.MaxLevelIndex.Value, levelable.LevelIndex, levelable.MaxLevelIndex), IBool;
