using OstrelExtra.FormulaParse;

namespace GameFrameworkV1;

/// <summary>Reckons by a formula, a table or another content.</summary>
public sealed class CalculatorConfig_Common : ICalculatorCreator
{
    public Modes mode;

    /// <summary>For <see cref="Modes.Calculator"/>.</summary>
    public ICalculator? calculator;

    /// <summary>For <see cref="Modes.Formula"/>, such as <c>100*1.2^x</c>.</summary>
    [FormulaText] public string formula = "";

    /// <summary>For <see cref="Modes.StepValues"/>: the results for 0, 1, 2 and so on.</summary>
    public List<double> stepValues = [];

    public enum Modes
    {
        Calculator = 0,
        Formula = 1,
        StepValues = 2,
    }

    /// <summary>Null if the calculator was left out.</summary>
    public ICalculator? CreateCalculator() => mode switch
    {
        Modes.Calculator => calculator,
        Modes.Formula => new BasicCalculator_Formula(formula),
        Modes.StepValues => new BasicCalculator_StepValues(stepValues),
        _ => throw new ArgumentOutOfRangeException(nameof(mode), mode, null),
    };

    ICalculator? ICalculatorCreator.CreateCalculator(IContentFunctioningContext context, ICalculatorCreationParams? creationParams) =>
        CreateCalculator();
}
