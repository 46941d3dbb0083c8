using System.Text.RegularExpressions;

namespace OstrelExtra.FormulaParse;

/// <summary>
/// Reads formulas such as <c>100*1.2^lvl+50</c>. No text is refused: what makes no sense gives a formula that says so and
/// still has some value.
/// </summary>
public static partial class FormulaParser
{
    private static readonly Dictionary<string, Formula> CachedFormulas = [];

    /// <summary>Reads each text only once.</summary>
    public static Formula GetCachedFormula(string fstr)
    {
        if (!CachedFormulas.TryGetValue(fstr, out Formula? formula)) CachedFormulas[fstr] = formula = Parse(fstr);
        return formula;
    }

    public static Formula Parse(string? s)
    {
        s ??= "";
        if (WarningRegex().IsMatch(s))
            LogError("Formula contains E+ or E- which is not supported and will calculate wrong (must remove +- after E): " + s);
        return new(new FormulaBuilder().Build(FormulaTokens.Split(s)));
    }

    public static void LogError(string s) => SuperLog.LogError(s, prefix: nameof(FormulaParser));

    /// <summary>Only of numbers: names may end with an e.</summary>
    [GeneratedRegex(@"(?<!\w)\d[\d.]*[Ee][\+\-]")]
    private static partial Regex WarningRegex();
}
