using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>A cost that depends on a level. It is 0 until the game begins.</summary>
public sealed class LeveledCurrencyCostCSO : CurrencyCostCSO, ILeveledValue
{
    /// <summary>Level 0, if left out.</summary>
    public ValueCSO? level;

    public AbstractFormula? formula;

    /// <summary>Such as <c>x*100</c>, if there is no formula asset. Every name in it stands for the level.</summary>
    public string simpleFormula = "";

    private readonly LevelFormula _levelFormula = new();

    public ValueCSO? Level => level;

    /// <summary>At the current level.</summary>
    public double LeveledCost { get; private set; }

    public override double Cost => LeveledCost;

    protected override IEnumerable<ValueCSO?> Sources => [level];

    public double GetCurrentLevel() => level?.NumberValue ?? 0;

    public double GetOffsetLevelValue(double lvlOffset) => GetValue(GetCurrentLevel() + lvlOffset);

    public double GetValue(double lvl) => _levelFormula.Evaluate(formula, simpleFormula, lvl);

    public bool GetIsMaxedLevel() => level is LevelCSO { MaxedLevel: true };

    protected override void DoResume()
    {
        base.DoResume();
        OnSourceChanged();
    }

    protected override void OnSourceChanged()
    {
        LeveledCost = GetOffsetLevelValue(0);
        InvokeCostChanged();
    }
}
