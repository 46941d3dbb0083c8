namespace OstrelExtra.FormulaParse;

/// <summary>A function with what stands in its brackets: a section for each argument, if there are several.</summary>
public sealed class FormulaSectionFunction(FormulaFunction func) : FormulaSection
{
    /// <summary>−1 if the formula names one that does not exist; that changes nothing in the value.</summary>
    public FormulaFunction Func => func;

    protected override bool _GetIsValid()
    {
        if (!FormulaFunctionUtils.IsValid(func)) return false;
        return FormulaFunctionUtils.IsMultiParams(func) ? Pieces.All(static piece => piece.IsValue) : base._GetIsValid();
    }

    protected override double _GetValue() => FormulaFunctionUtils.IsMultiParams(func)
        ? FormulaFunctionUtils.EvaluateMulti(func, Pieces.Where(static piece => piece.IsValue).Select(static piece => piece.Value))
        : FormulaFunctionUtils.Evaluate(func, _GetPiecesValue());

    public override string ToString() => FormulaFunctionUtils.GetParseString(func).ToLowerInvariant() + base.ToString();
}
