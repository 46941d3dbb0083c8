namespace GameFrameworkV1;

/// <summary>Whether there is no higher level.</summary>
public sealed class ComplexBool_LevelableMaxed : StoredBool
{
    private readonly ILevelable _levelable;

    public ComplexBool_LevelableMaxed(ILevelable levelable) : base(IsMaxed(levelable))
    {
        _levelable = levelable;
        levelable.LevelIndex.OnValueChanged += Compare;
        levelable.MaxLevelIndex.OnValueChanged += Compare;
    }

    public override void Dispose()
    {
        _levelable.LevelIndex.OnValueChanged -= Compare;
        _levelable.MaxLevelIndex.OnValueChanged -= Compare;
    }

    private static bool IsMaxed(ILevelable levelable) => levelable.LevelIndex.Value >= levelable.MaxLevelIndex.Value;

    private void Compare() => Store(IsMaxed(_levelable));
}
