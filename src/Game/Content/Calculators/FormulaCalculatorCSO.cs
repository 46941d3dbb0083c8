using OstrelExtra.FormulaParse;

namespace OstrelExtra.Composition;

/// <summary>Reckons by a formula in which values of the game can stand.</summary>
public sealed class FormulaCalculatorCSO : ACalculatorCSO
{
    /// <summary>Such as <c>x*1.5+bonus</c>.</summary>
    [FormulaText] public string formula = "";

    /// <summary>What stands behind the names in the formula.</summary>
    public List<FormulaDoubleCSO.Entry> entries = [];

    private readonly Formula.StringValueFunc _getVariableValue;

    public FormulaCalculatorCSO() => _getVariableValue = GetVariableValue;

    protected override void DoSetupVariables()
    {
        base.DoSetupVariables();
        foreach (FormulaDoubleCSO.Entry entry in entries) SetVariable(entry.id, new CSOVariable(entry.id, entry.value));
    }

    protected override double DoCalculate() => FormulaParser.GetCachedFormula(formula).GetValue(_getVariableValue);

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (FormulaDoubleCSO.Entry entry in entries) Listen(entry.value, InvokeOnCalculatorChanged);
    }
}
