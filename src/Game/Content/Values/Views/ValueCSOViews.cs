using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a value that is a content, and follows it.</summary>
public abstract class ValueCSOView<T> : ReactiveView<T> where T : ValueCSO;

/// <summary>For any value.</summary>
public sealed class ValueCSOView : ValueCSOView<ValueCSO>;

/// <inheritdoc/>
public abstract class ValueCSOView2<T> : ValueCSOView<T> where T : ValueCSO;

/// <summary>For any value.</summary>
public sealed class ValueCSOView2 : ValueCSOView2<ValueCSO>;

public sealed class BoolCSOView : ValueCSOView<BoolCSO>
{
    /// <summary>Stands where there is nothing to show.</summary>
    public bool defaultValue;

    public bool Value => Data?.Value ?? defaultValue;
}

public sealed class BoolCSOView2 : ValueCSOView2<BoolCSO>
{
    public bool Value => Data?.Value ?? false;
}

/// <summary>Gives a view its flag for as long as both are on.</summary>
public sealed class BoolCSOView2Injector : SimpleInjectorView<BoolCSO, View<BoolCSO>>
{
    private BoolCSOView2Injector() => injectOnEnable = true;
}

public sealed class DoubleCSOView : ValueCSOView<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;
}

public sealed class DoubleCSOView2 : ValueCSOView2<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;

    /// <summary>The value, or 1 without data, for use as a factor.</summary>
    public double SecureValue => Data?.Value ?? 1;
}

/// <summary>Gives a view its number.</summary>
public sealed class DoubleCSOView2Injector : SimpleInjectorView<DoubleCSO, DoubleCSOView2>;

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
