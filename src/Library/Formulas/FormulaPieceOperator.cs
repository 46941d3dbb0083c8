namespace OstrelExtra.FormulaParse;

public sealed class FormulaPieceOperator(FormulaOperator op) : AFormulaPiece
{
    public FormulaOperator Operator => op;

    public override bool IsValid => true;

    public override bool IsValue => false;

    public override double Value => 0;

    public override string ToString() => FormulaOperatorUtils.ToFormulaString(op);
}
