namespace GameFrameworkV1;

public sealed class BasicLevelable(INumber maxLevelIndex) : ILevelableWithControl
{
    private readonly BasicNumber _levelIndex = new();

    public INumber LevelIndex => _levelIndex;

    public INumber MaxLevelIndex => maxLevelIndex;

    /// <summary>Keeps within the levels that there are.</summary>
    public void SetLevelIndex(int levelIndex) => _levelIndex.SetValue(Math.Truncate(Math.Clamp(levelIndex, 0, maxLevelIndex.Value)));
}
