using Engine;
using OstrelExtra.FormulaParse;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Makes a number of a level: by a formula asset, else by a text in which every name stands for the level.</summary>
internal sealed class LevelFormula
{
    private readonly Formula.StringValueFunc _levelOfFormula;
    private double _level;

    public LevelFormula() => _levelOfFormula = _ => _level;

    public double Evaluate(AbstractFormula? formula, string text, double level)
    {
        if (formula.Exists()) return formula.Evaluate((int)level);
        _level = level;
        return FormulaParser.GetCachedFormula(text).GetValue(_levelOfFormula);
    }
}
