using OstrelExtra.FormulaParse;

namespace GameFrameworkV1;

/// <summary>Reckons by a formula such as <c>100*1.2^x</c>. Every name in it stands for the number that it gets.</summary>
public sealed class BasicCalculator_Formula : ICalculator
{
    private readonly Formula _formula;
    private readonly Formula.StringValueFunc _formulaStringValueFunc;
    private double _currentX;

    public BasicCalculator_Formula(string formulaString)
    {
        _formula = FormulaParser.GetCachedFormula(formulaString);
        _formulaStringValueFunc = _ => _currentX;
    }

    public event Action? OnCalculatorChanged { add { } remove { } }

    public double Calculate(double x)
    {
        _currentX = x;
        return _formula.GetValue(_formulaStringValueFunc);
    }
}
