namespace GameFrameworkV1;

/// <summary>Has levels, counted from 0.</summary>
public interface ILevelable
{
    INumber LevelIndex { get; }
    INumber MaxLevelIndex { get; }
}
