using Engine;
using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows any value that is a content.</summary>
public sealed class ValueCSOView : ValueCSOView<ValueCSO>;

/// <summary>Shows any value that is a content.</summary>
public sealed class ValueCSOView2 : ValueCSOView2<ValueCSO>;

public sealed class ConstantIntCSOView : ValueCSOView<ConstantIntCSO>;

public sealed class RangeDoubleCSOView : ValueCSOView<RangeDoubleCSO>
{
    public double ValueMin => Data?.ValueMin ?? 0;

    public double ValueMax => Data?.ValueMax ?? 0;
}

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

/// <summary>Shows a picture that is a content.</summary>
public sealed class SpriteCSOView : ValueCSOView<SpriteCSO>
{
    /// <summary>Null until it is there.</summary>
    public Sprite? Icon => Data?.Value.OrNull();

    public bool HasIcon => Icon != null;
}

public sealed class DoubleCSOView2 : ValueCSOView2<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;

    /// <summary>The value, or 1 without data, for use as a factor.</summary>
    public double SecureValue => Data?.Value ?? 1;
}

/// <summary>Gives a view its number.</summary>
public sealed class DoubleCSOView2Injector : SimpleInjectorView<DoubleCSO, DoubleCSOView2>;
