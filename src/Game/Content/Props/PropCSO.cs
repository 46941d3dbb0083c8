using Engine;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>A property of something as the player sees it: a label and a number.</summary>
public sealed class PropCSO : DoubleCSO
{
    [Needed] public ValueCSO targetValue = null!;

    /// <summary>Names the property in place of the key.</summary>
    public StringCSO? labelCSO;
    [LocaleKey] public string labelKey = "";

    /// <summary>Writes the value in place of the format.</summary>
    public StringCSO? valueFormatCSO;

    /// <summary>
    /// How the number is written. <c>{{s}}</c>, <c>{{m}}</c> and <c>{{h}}</c> stand for the units of time in the player's
    /// language.
    /// </summary>
    public string valueFormat = "{0:0.##}";

    public override double Value => targetValue.NumberValue;

    public string Label => labelCSO != null ? labelCSO.Value ?? "" : T._(labelKey);

    /// <summary>The value grows with a level that can still rise.</summary>
    public bool HasNextValue => targetValue is ILeveledValue leveled && !leveled.GetIsMaxedLevel();

    /// <summary>The value on the next level; the present one, if there are no levels.</summary>
    public double NextValue => (targetValue as ILeveledValue)?.GetOffsetLevelValue(1) ?? Value;

    protected override IEnumerable<ValueCSO?> Sources => [targetValue];

    public string FormatValue(double value)
    {
        string format = valueFormatCSO?.Value ?? valueFormat;
        return T.WithTimeUnits(AComposedStringCSO.Fill(format, new NumberDisplay(value)));
    }
}
