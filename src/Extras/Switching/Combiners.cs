using Engine;
using KZRA.Core.Reflection;
using OstrelExtra.FormulaParse;

namespace OstrelExtra;

/// <summary>
/// Makes one value of up to six that wired events write, by a formula over their names such as <c>a1 &amp; a2</c>.
/// </summary>
public abstract class FixedCombiner<T> : SceneComponent where T : struct
{
    public bool combineOnEnable;
    public List<CombinerEntry> entries = [];
    [FormulaText] public string formula = "a1 & a2";

    private Formula? _formula;

    public T Value0 { get => Read(0); set => Write(0, value); }
    public T Value1 { get => Read(1); set => Write(1, value); }
    public T Value2 { get => Read(2); set => Write(2, value); }
    public T Value3 { get => Read(3); set => Write(3, value); }
    public T Value4 { get => Read(4); set => Write(4, value); }
    public T Value5 { get => Read(5); set => Write(5, value); }

    protected double Result => (_formula ??= FormulaParser.GetCachedFormula(formula))
        .GetValue(name => entries.Find(entry => entry.id == name)?.FinalValue ?? 0);

    public abstract void Combine();

    protected abstract double ToNumber(T value);

    protected abstract T FromNumber(double number);

    protected override void OnEnabled()
    {
        if (combineOnEnable) Combine();
    }

    private T Read(int index) => FromNumber(entries.Find(entry => entry.index == index)?.FinalValue ?? 0);

    /// <summary>Sets the first entry of that number, if there is one.</summary>
    private void Write(int index, T value)
    {
        if (entries.Find(entry => entry.index == index) is not { } entry) return;
        entry.value = ToNumber(value);
        Combine();
    }
}

/// <summary>One of the values of a combiner. Yes counts as 1 and no as 0.</summary>
public sealed class CombinerEntry
{
    /// <summary>0 for the one that <c>Value0</c> writes, and so on.</summary>
    public int index;

    /// <summary>The name of the value in the formula.</summary>
    public string id = "a1";

    /// <summary>The value until something is written.</summary>
    public double defaultValue;

    internal double? value;

    public double FinalValue => value ?? defaultValue;
}

public sealed class FixedBoolsCombiner : FixedCombiner<bool>
{
    public DesignerEvent<bool>? onCombine, onCombineInvert;

    public bool IsTrue => Result > 0;

    public override void Combine()
    {
        bool isTrue = IsTrue;
        onCombine?.Invoke(isTrue);
        onCombineInvert?.Invoke(!isTrue);
    }

    protected override double ToNumber(bool value) => value ? 1 : 0;

    protected override bool FromNumber(double number) => number > 0;
}

public sealed class FixedNumbersCombiner : FixedCombiner<double>
{
    public DesignerEvent<double>? onValueDouble;
    public DesignerEvent<float>? onValueFloat;

    /// <summary>What stands behind the point is cut off.</summary>
    public DesignerEvent<int>? onValueInt;

    /// <summary>Raised with whether the result is above 0.</summary>
    public DesignerEvent<bool>? onValueBool;

    public double FinalValue => Result;

    public override void Combine()
    {
        double value = FinalValue;
        onValueDouble?.Invoke(value);
        onValueFloat?.Invoke((float)value);
        onValueInt?.Invoke((int)value);
        onValueBool?.Invoke(value > 0);
    }

    protected override double ToNumber(double value) => value;

    protected override double FromNumber(double number) => number;
}

/// <summary>Makes one answer of those that members of other things give.</summary>
public sealed class BoolsCombiner : SceneComponent
{
    public bool combineOnEnable, defaultValue;
    public LogicOperatorType combine = LogicOperatorType.AND;

    /// <summary>What is neither true nor false does not count.</summary>
    public List<ReflectionTarget> targets = [];
    public DesignerEvent<bool>? onCombine;

    public bool IsTrue => targets.Select(static target => target.Value).OfType<bool>().ToArray() is { Length: > 0 } answers
        ? combine.Combine(answers)
        : defaultValue;

    public void Combine() => onCombine?.Invoke(IsTrue);

    protected override void OnEnabled()
    {
        if (combineOnEnable) Combine();
    }
}
