namespace OstrelExtra.FormulaParse;

/// <summary>How operators are written and what they do. Above 0 means true; logical results are 1 or 0.</summary>
public static class FormulaOperatorUtils
{
    private const FormulaOperator None = (FormulaOperator)(-1);

    private static readonly FormulaOperator[] AllOperators = Enum.GetValues<FormulaOperator>();

    public static string? GetParseString(FormulaOperator op) => op switch
    {
        FormulaOperator.Add => "+",
        FormulaOperator.Subtract => "-",
        FormulaOperator.Mult => "*",
        FormulaOperator.Divide => "/",
        FormulaOperator.Pow => "^",
        FormulaOperator.Not => "!",
        FormulaOperator.And => "&",
        FormulaOperator.Or => "|",
        FormulaOperator.Equal => "=",
        FormulaOperator.NotEqual => "#",
        FormulaOperator.Less => "<",
        FormulaOperator.LEqual => "<=",
        FormulaOperator.Greater => ">",
        FormulaOperator.GEqual => ">=",
        _ => null,
    };

    public static bool GetOperator(string? text, out FormulaOperator op)
    {
        op = text switch
        {
            "==" => FormulaOperator.Equal,
            "<<" => FormulaOperator.Less,
            "=<" => FormulaOperator.LEqual,
            ">>" => FormulaOperator.Greater,
            "=>" => FormulaOperator.GEqual,
            _ => None,
        };
        if (op != None) return true;
        foreach (FormulaOperator candidate in AllOperators)
            if (GetParseString(candidate) == text) op = candidate;
        return op != None;
    }

    /// <summary>
    /// The higher one binds first. Logic binds before arithmetic and comparisons come last, so comparisons that are joined
    /// need brackets.
    /// </summary>
    public static int GetPrecedence(FormulaOperator op) => op switch
    {
        FormulaOperator.Add or FormulaOperator.Subtract => 100,
        FormulaOperator.Mult or FormulaOperator.Divide => 101,
        FormulaOperator.Pow => 102,
        FormulaOperator.Not => 99999,
        FormulaOperator.And => 10002,
        FormulaOperator.Or => 10001,
        FormulaOperator.Equal or FormulaOperator.NotEqual => 1,
        FormulaOperator.Less or FormulaOperator.LEqual or FormulaOperator.Greater or FormulaOperator.GEqual => 1,
        _ => 0,
    };

    public static double Operate(FormulaOperator op, double d1, double d2) => op switch
    {
        FormulaOperator.Add => d1 + d2,
        FormulaOperator.Subtract => d1 - d2,
        FormulaOperator.Mult => d1 * d2,
        FormulaOperator.Divide => d1 / d2,
        FormulaOperator.Pow => Math.Pow(d1, d2),
        FormulaOperator.And => Truth(d1 > 0 && d2 > 0),
        FormulaOperator.Or => Truth(d1 > 0 || d2 > 0),
        FormulaOperator.Equal => Truth(d1 == d2),
        FormulaOperator.NotEqual => Truth(d1 != d2),
        FormulaOperator.Less => Truth(d1 < d2),
        FormulaOperator.LEqual => Truth(d1 <= d2),
        FormulaOperator.Greater => Truth(d1 > d2),
        FormulaOperator.GEqual => Truth(d1 >= d2),
        _ => double.NaN,
    };

    /// <summary>Calculates with a single number, which only "not" does.</summary>
    public static double Operate(FormulaOperator op, double d) => op == FormulaOperator.Not ? Truth(!(d > 0)) : double.NaN;

    public static bool CanBeFirstPiece(FormulaOperator op) => op is FormulaOperator.Add or FormulaOperator.Subtract or FormulaOperator.Not;

    public static bool IsPreoperator(FormulaOperator op) => op == FormulaOperator.Not;

    public static string ToFormulaString(FormulaOperator op) =>
        op == FormulaOperator.Not ? nameof(FormulaOperator.Not) : GetParseString(op) ?? $"{(int)op}";

    internal static double Truth(bool holds) => holds ? 1 : 0;
}
