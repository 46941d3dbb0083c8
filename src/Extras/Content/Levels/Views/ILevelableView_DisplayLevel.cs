namespace GameFrameworkV1;

/// <summary>Shows levels as players count them: from 1.</summary>
public sealed class ILevelableView_DisplayLevel : ILevelableView
{
    public double DisplayLevel => LevelIndex?.Value + 1 ?? 0;

    public double DisplayMaxLevel => MaxLevelIndex?.Value + 1 ?? 0;

    /// <summary>0 to 1.</summary>
    public float LevelFactor => DisplayMaxLevel > 0 ? (float)Math.Clamp(DisplayLevel / DisplayMaxLevel, 0, 1) : 0;

    public bool IsMax => DisplayLevel >= DisplayMaxLevel;

    protected override void Follow(ILevelable data)
    {
        Listen(data.LevelIndex, TriggerChanged_Dynamic);
        Listen(data.MaxLevelIndex, TriggerChanged_Dynamic);
    }
}
