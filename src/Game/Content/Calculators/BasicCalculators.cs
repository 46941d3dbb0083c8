using KZRA.Core;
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

/// <summary>Combines the number that it gets with one of its own.</summary>
public sealed class BasicCalculator_MathOperator : ICalculator, IDisposable
{
    private readonly MathOperator _operator;
    private readonly INumber _y;

    public BasicCalculator_MathOperator(MathOperator mathOperator, INumber yNumber)
    {
        (_operator, _y) = (mathOperator, yNumber);
        yNumber.OnValueChanged += OnNumberChanged;
    }

    public event Action? OnCalculatorChanged;

    public double Calculate(double x) => _operator.Calculate(x, _y.Value);

    public void Dispose() => _y.OnValueChanged -= OnNumberChanged;

    private void OnNumberChanged() => OnCalculatorChanged?.Invoke();
}

/// <summary>A value for each whole number from 0 on; the last one holds for all beyond.</summary>
public sealed class BasicCalculator_StepValues(IReadOnlyList<double> stepValues) : ICalculator
{
    public event Action? OnCalculatorChanged { add { } remove { } }

    public double Calculate(double x) => Find(stepValues, x);

    internal static double Find(IReadOnlyList<double> stepValues, double x) => stepValues[(int)Math.Clamp(x, 0, stepValues.Count - 1)];
}
