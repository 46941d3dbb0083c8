using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>Accepts an amount for which a formula is above 0.</summary>
public sealed class ActionValueFilterCSO : ActionFilterCSO
{
    /// <summary><c>x-100</c> accepts amounts above 100, <c>0-x</c> those below 0.</summary>
    public string valueFilterFormula = "x";

    private BasicCalculator_Formula? _formula;

    protected override bool SelfAcceptAction(IAction action) =>
        action is IValueAction { ActionValue: var amount } && (_formula ??= new(valueFilterFormula)).Calculate(amount) > 0;
}
