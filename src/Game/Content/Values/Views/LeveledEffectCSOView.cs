namespace OstrelExtra.Composition;

/// <summary>Shows what a level brings, and what the next one would.</summary>
public sealed class LeveledEffectCSOView : ValueCSOView<LeveledEffectCSO>
{
    public string? Description => Data?.GetDescription();

    public double EffectValue => Data?.GetOffsetLevelValue(0) ?? 0;

    public double NextEffectValue => Data?.GetOffsetLevelValue(1) ?? 0;

    public string? EffectValueText => Data?.FormatValue(EffectValue);

    public string? NextEffectValueText => Data?.FormatValue(NextEffectValue);

    public bool ShowNextEffect => Data is { MaxedLevel: false };
}
