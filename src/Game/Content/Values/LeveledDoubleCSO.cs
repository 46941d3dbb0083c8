using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A number that depends on a level. It is 0 until the game begins.</summary>
public class LeveledDoubleCSO : DoubleCSO, ILeveledValue
{
    [Needed] public ValueCSO? level;

    public AbstractFormula? formula;

    /// <summary>Such as <c>100*1.2^lvl</c>, if there is no formula asset. Every name in it stands for the level.</summary>
    public string formulaString = "";

    /// <summary>The value for all levels, if there is no formula at all.</summary>
    public double constantValue;

    private readonly LevelFormula _levelFormula = new();

    public ValueCSO? Level => level;

    /// <summary>At the current level.</summary>
    public double LeveledValue { get; private set; }

    public override double Value => LeveledValue;

    protected override IEnumerable<ValueCSO?> Sources => [level];

    protected override bool DoHasPersistentData => false;

    public double GetCurrentLevel() => level.OrNull()?.NumberValue ?? 0;

    public double GetOffsetLevelValue(double lvlOffset) => GetValue(GetCurrentLevel() + lvlOffset);

    public double GetValue(double lvl) =>
        formula.Exists() || formulaString.Length > 0 ? _levelFormula.Evaluate(formula, formulaString, lvl) : constantValue;

    /// <summary>Of that many levels, beginning with one of them.</summary>
    public double SumValues(int from, int count)
    {
        double sum = 0;
        for (int i = 0; i < count; i++) sum += GetValue(from + i);
        return sum;
    }

    public bool GetIsMaxedLevel() => level.OrNull() is LevelCSO { MaxedLevel: true };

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
