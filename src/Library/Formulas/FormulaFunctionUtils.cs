using System.Text.RegularExpressions;
using Engine;
using KZRA.Core;

namespace OstrelExtra.FormulaParse;

/// <summary>How functions are written and what they do.</summary>
public static partial class FormulaFunctionUtils
{
    private const FormulaFunction None = (FormulaFunction)(-1);

    private static readonly FormulaFunction[] AllFunctions = Enum.GetValues<FormulaFunction>();

    public static bool IsValid(FormulaFunction func) => Enum.IsDefined(func);

    /// <summary>A name with an opening bracket, or the bracket alone.</summary>
    public static bool IsFunctionFormat(string text) => Opening().IsMatch(text);

    public static string GetParseString(FormulaFunction func) => IsValid(func) ? func.ToString() : "_InvalidFunc_";

    public static bool GetFunction(string? text, out FormulaFunction func)
    {
        string name = text?.Replace("(", "") ?? "";
        func = None;
        foreach (FormulaFunction candidate in AllFunctions)
            if (candidate.ToString().Equals(name, StringComparison.OrdinalIgnoreCase)) func = candidate;
        return func != None;
    }

    /// <summary>The others apply to the value of all that stands in their brackets.</summary>
    public static bool IsMultiParams(FormulaFunction func) => IsValid(func) && func > FormulaFunction.Round;

    /// <summary>The value itself if the function is none of one argument.</summary>
    public static double Evaluate(FormulaFunction func, double value) => func switch
    {
        FormulaFunction.Abs => Math.Abs(value),
        FormulaFunction.Floor => Math.Floor(value),
        FormulaFunction.Ceil => Math.Ceiling(value),
        FormulaFunction.Round => Math.Round(value),
        _ => value,
    };

    /// <param name="values">Read only as far as the function needs them.</param>
    public static double EvaluateMulti(FormulaFunction func, IEnumerable<double> values)
    {
        switch (func)
        {
            case FormulaFunction.Min:
                return values.DefaultIfEmpty().Aggregate(Math.Min);
            case FormulaFunction.Max:
                return values.DefaultIfEmpty().Aggregate(Math.Max);
            case FormulaFunction.Any:
                return FormulaOperatorUtils.Truth(values.Any(static value => value > 0));
            case FormulaFunction.All:
                return FormulaOperatorUtils.Truth(values.All(static value => value > 0));
            case FormulaFunction.Rands:
                return values.ToArray().GetRandom();
        }
        double[] given = [.. values.Take(func is FormulaFunction.Rand or FormulaFunction.RandInt ? 2 : 3)];
        return (func, given) switch
        {
            (FormulaFunction.If, [> 0, var then, ..]) => then,
            (FormulaFunction.If, [_, _, var otherwise]) => otherwise,
            (FormulaFunction.If, _) => 0,
            (FormulaFunction.RandInt, [var only]) => (int)only,
            (FormulaFunction.RandInt, [var min, var max]) => GameRandom.Range((int)min, (int)max),
            (_, [var only]) => only,
            (FormulaFunction.Rand, [var min, var max]) => min + (max - min) * Chance(),
            (FormulaFunction.Repeat, [var x, var max]) => MathUtils.Repeat(x, 0, max),
            (FormulaFunction.Repeat, [var x, var min, var max]) => MathUtils.Repeat(x, min, max),
            (FormulaFunction.Yoyo, [var x, var max]) => MathUtils.PingPong(x, 0, max),
            (FormulaFunction.Yoyo, [var x, var min, var max]) => MathUtils.PingPong(x, min, max),
            _ => 0,
        };
    }

    /// <summary>From 0 to below 1.</summary>
    private static double Chance() => GameRandom.Range(0, int.MaxValue) / (double)int.MaxValue;

    [GeneratedRegex(@"^\w*\(\z")]
    private static partial Regex Opening();
}
