using Engine;
using OstrelExtra.FormulaParse;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A value for each level of something.</summary>
public interface ILeveledValue
{
    double GetCurrentLevel();

    /// <summary>The value some levels later: with 1, that of the next level.</summary>
    double GetOffsetLevelValue(double lvlOffset);

    double GetValue(double lvl);
    bool GetIsMaxedLevel();
}

/// <summary>A number that depends on a level. It is 0 until the game begins.</summary>
public class LeveledDoubleCSO : DoubleCSO, ILeveledValue
{
    [Needed] public ValueCSO level = null!;

    public AbstractFormula? formula;

    /// <summary>Such as <c>100*1.2^lvl</c>, if there is no formula asset. Every name in it stands for the level.</summary>
    [FormulaText] public string formulaString = "";

    /// <summary>The value for all levels, if there is no formula at all.</summary>
    public double constantValue;

    private readonly LevelFormula _levelFormula = new();

    public ValueCSO Level => level;

    /// <summary>At the current level.</summary>
    public double LeveledValue { get; private set; }

    public override double Value => LeveledValue;

    protected override IEnumerable<ValueCSO?> Sources => [level];

    public double GetCurrentLevel() => level.NumberValue;

    public double GetOffsetLevelValue(double lvlOffset) => GetValue(GetCurrentLevel() + lvlOffset);

    public double GetValue(double lvl) =>
        formula != null || formulaString.Length > 0 ? _levelFormula.Evaluate(formula, formulaString, lvl) : constantValue;

    /// <summary>Adds the values of that many levels, beginning with one of them.</summary>
    public double SumValues(int from, int count)
    {
        double sum = 0;
        for (int i = 0; i < count; i++) sum += GetValue(from + i);
        return sum;
    }

    public bool GetIsMaxedLevel() => level is LevelCSO { MaxedLevel: true };

    protected override void DoResume()
    {
        base.DoResume();
        OnSourceChanged();
    }

    protected override void OnSourceChanged()
    {
        LeveledValue = GetOffsetLevelValue(0);
        InvokeValueChanged();
    }
}

/// <summary>Makes a number of a level: by a formula asset, else by a text in which every name stands for the level.</summary>
internal sealed class LevelFormula
{
    private readonly Formula.StringValueFunc _levelOfFormula;
    private double _level;

    public LevelFormula() => _levelOfFormula = _ => _level;

    public double Evaluate(AbstractFormula? formula, string text, double level)
    {
        if (formula != null) return formula.Evaluate((int)level);
        _level = level;
        return FormulaParser.GetCachedFormula(text).GetValue(_levelOfFormula);
    }
}
