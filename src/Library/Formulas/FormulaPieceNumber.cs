namespace OstrelExtra.FormulaParse;

public sealed class FormulaPieceNumber(double value) : AFormulaPiece
{
    public override bool IsValid => true;

    public override bool IsValue => true;

    public override double Value => value;

    public override string ToString() => value.ToString();
}
