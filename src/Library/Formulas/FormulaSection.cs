namespace OstrelExtra.FormulaParse;

/// <summary>What stands in brackets, or binds more tightly than what stands around it. Its operators apply from left to right.</summary>
public class FormulaSection : AFormulaPiece
{
    private readonly List<AFormulaPiece> _pieces = [];

    public IReadOnlyList<AFormulaPiece> Pieces => _pieces;

    public sealed override bool IsValid => _GetIsValid();

    public sealed override bool IsValue => true;

    public sealed override double Value => _GetValue();

    internal void Add(AFormulaPiece piece)
    {
        piece.Parent = this;
        _pieces.Add(piece);
    }

    /// <summary>Puts a section in the place of the pieces from there on; they go into it.</summary>
    internal FormulaSection Enclose(int start)
    {
        FormulaSection inner = new();
        foreach (AFormulaPiece piece in _pieces[start..]) inner.Add(piece);
        _pieces.RemoveRange(start, _pieces.Count - start);
        Add(inner);
        return inner;
    }

    internal override void Bind(Formula formula)
    {
        foreach (AFormulaPiece piece in _pieces) piece.Bind(formula);
    }

    /// <summary>Values and operators take turns; the last is a value.</summary>
    protected virtual bool _GetIsValid()
    {
        if (_pieces.Count == 0) return true;
        if (_pieces[0] is FormulaPieceOperator first && !FormulaOperatorUtils.CanBeFirstPiece(first.Operator)) return false;
        for (int i = 0; i < _pieces.Count; i++)
            if (!_pieces[i].IsValid || i > 0 && _pieces[i].IsValue == _pieces[i - 1].IsValue) return false;
        return _pieces[^1].IsValue;
    }

    protected virtual double _GetValue() => _GetPiecesValue();

    /// <summary>An operator in front applies to 0; what has no partner is passed over.</summary>
    protected double _GetPiecesValue()
    {
        double result = 0;
        for (int i = 0; i < _pieces.Count; i++)
        {
            if (_pieces[i] is FormulaPieceOperator { Operator: var op })
            {
                if (i == _pieces.Count - 1) continue;
                double next = _pieces[i + 1].Value;
                result = FormulaOperatorUtils.IsPreoperator(op)
                    ? FormulaOperatorUtils.Operate(op, next)
                    : FormulaOperatorUtils.Operate(op, result, next);
            }
            else if (i == 0)
            {
                result = _pieces[i].Value;
            }
        }
        return result;
    }

    public override string ToString() => $"( {string.Join(' ', _pieces)} )";
}
