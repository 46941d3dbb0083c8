/*
 * Computes a number from a constant and other scriptable numbers and keeps it current. Setup hooks
 * Recalculate to the change event of the variables; Recalculate folds them with
 * CombinerExt.Combine and stores the result through base.Value, as the overridden setter refuses
 * writes. OnRead does both, and DestroyNow unhooks. Hooking and unhooking walk the list as it is
 * at that moment, so call CleanUp before editing the list, then Setup and Recalculate after.
 */
using System.Numerics;
using Engine;

namespace OstrelExtra.DataArchitecture;

/// <summary>How a constant and several numbers become one.</summary>
public enum CombinerType
{
    Sum = 0,
    Product = 10,

    /// <summary>Adds only what each number has above 1.</summary>
    SubOneSum = 100,

    /// <summary>Multiplies by one more than each number: 0.2 makes it 20 % more.</summary>
    AddOneProduct = 110,
}

/// <summary>A number made of others. It is made anew, and tells so, with each of their changes.</summary>
public interface ICombiner : IValue
{
    IEnumerable<object> ObjectVariables { get; }

    string GetFormulaString();

    /// <summary>Begins to follow the variables.</summary>
    void Setup();

    /// <summary>
    /// Has to be called after a change of constant or type, since those are plain fields that raise
    /// no event.
    /// </summary>
    void Recalculate();

    void CleanUp();
}

public interface ICombiner<T> : ICombiner, IValue<T>
{
    T GetCombinedValue();
}

public sealed class ScriptableCombinerDouble : ScriptableDouble, ICombiner<double>
{
    public double constant;
    public List<ScriptableDouble> variables = [];
    public CombinerType type;

    /// <summary>Can't be written: that only makes it anew.</summary>
    public override double Value { get => base.Value; set => this.Refuse(); }

    public IEnumerable<object> ObjectVariables => variables;

    public double GetCombinedValue() => CombinerExt.Combine(type, constant, variables);

    /// <summary>
    /// Combines afresh rather than reading Value, so the text fits the variables as they are now.
    /// </summary>
    public string GetFormulaString() => CombinerExt.Internal_GetFormulaString(type, constant, GetCombinedValue());

    public void Setup() => this.Follow(variables);

    /// <summary>
    /// Goes to base.Value because the overridden setter would call Recalculate again, without end.
    /// </summary>
    public void Recalculate() => base.Value = GetCombinedValue();

    public void CleanUp() => this.Unfollow(variables);

    public override void DestroyNow()
    {
        // Unhooks first, so that a later change of a variable doesn't call a destroyed combiner.
        CleanUp();
        base.DestroyNow();
    }

    protected override void OnRead()
    {
        Setup();
        // Following alone computes nothing until a variable changes.
        Recalculate();
    }
}

public sealed class ScriptableCombinerFloat : ScriptableFloat, ICombiner<float>
{
    public float constant;
    public List<ScriptableFloat> variables = [];
    public CombinerType type;

    /// <inheritdoc cref="ScriptableCombinerDouble.Value"/>
    public override float Value { get => base.Value; set => this.Refuse(); }

    public IEnumerable<object> ObjectVariables => variables;

    public float GetCombinedValue() => CombinerExt.Combine(type, constant, variables);

    public string GetFormulaString() => CombinerExt.Internal_GetFormulaString(type, constant, GetCombinedValue());

    public void Setup() => this.Follow(variables);

    public void Recalculate() => base.Value = GetCombinedValue();

    public void CleanUp() => this.Unfollow(variables);

    public override void DestroyNow()
    {
        CleanUp();
        base.DestroyNow();
    }

    protected override void OnRead()
    {
        Setup();
        Recalculate();
    }
}

/// <summary>What combiners of all kinds of numbers share.</summary>
public static class CombinerExt
{
    /// <summary>
    /// The constant is the start, and so the result if there are no variables or the type is
    /// unknown. From 1, SubOneSum with 1.2 and 1.3 gives 1 + 0.2 + 0.3 = 1.5; from 10,
    /// AddOneProduct with 0.2 and 0.5 gives 10 * 1.2 * 1.5 = 18.
    /// </summary>
    public static T Combine<T>(CombinerType type, T constant, IEnumerable<ScriptableValue<T>> variables) where T : INumber<T>
    {
        T sum = constant;
        foreach (ScriptableValue<T> variable in variables)
        {
            // A variable that is gone is passed over, as if it weren't listed.
            if (!variable.Exists()) continue;
            sum = type switch
            {
                CombinerType.Sum => sum + variable.Value,
                CombinerType.Product => sum * variable.Value,
                CombinerType.SubOneSum => sum + variable.Value - T.One,
                CombinerType.AddOneProduct => sum * (variable.Value + T.One),
                _ => sum,
            };
        }
        return sum;
    }

    public static string Internal_GetFormulaString(CombinerType type, double constant, double finalValue) => type switch
    {
        CombinerType.Sum => $"{constant} + sum(variables) = {finalValue}",
        CombinerType.Product => $"{constant} * product(variables) = {finalValue}",
        CombinerType.SubOneSum => $"{constant} + sum(variables - 1) = {finalValue}",
        CombinerType.AddOneProduct => $"{constant} * product(variables + 1) = {finalValue}",
        _ => "",
    };

    /// <summary>Makes the combiner anew with every change of the variables, once for each.</summary>
    internal static void Follow(this ICombiner combiner, IEnumerable<ScriptableValue> variables)
    {
        // Without this, a second Setup would hook the same variables twice.
        combiner.Unfollow(variables);
        // The combiner itself is not hooked: its own change would set off its own recalculation.
        foreach (ScriptableValue variable in variables)
            if (variable.Exists() && variable != combiner) variable.OnValueChanged += combiner.Recalculate;
    }

    internal static void Unfollow(this ICombiner combiner, IEnumerable<ScriptableValue> variables)
    {
        foreach (ScriptableValue variable in variables)
            if (variable.Exists()) variable.OnValueChanged -= combiner.Recalculate;
    }

    internal static void Refuse(this ICombiner combiner)
    {
        Log.Error("You can't change combiner value directly. Instead this will recalculate.", combiner);
        // The written value is dropped; Value becomes what the variables make.
        combiner.Recalculate();
    }
}
