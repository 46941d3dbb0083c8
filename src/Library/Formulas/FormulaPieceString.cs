namespace OstrelExtra.FormulaParse;

/// <summary>A variable within a formula.</summary>
public sealed class FormulaPieceString(string id) : AFormulaPiece
{
    private Formula? _formula;

    public string Id => id;

    public override bool IsValid => id.Length > 0;

    public override bool IsValue => true;

    /// <summary>Asked anew at every reading.</summary>
    public override double Value => _formula!.GetStringValueFunc()(id);

    internal override void Bind(Formula formula) => _formula = formula;

    public override string ToString() => id;
}
