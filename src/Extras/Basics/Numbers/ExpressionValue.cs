using OstrelExtra.FormulaParse;

namespace OstrelExtra;

/// <summary>A value that a formula in x gives, such as <c>2*x+1</c>.</summary>
public sealed class ExpressionValue
{
    [FormulaText] public string expression = "";

    public float GetValue(float x) => GetValue(expression, x);

    public static float GetValue(string exp, float x) => (float)FormulaParser.GetCachedFormula(exp).GetValue(name => name == "x" ? x : 0);
}
