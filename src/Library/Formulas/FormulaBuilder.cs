using System.Globalization;

namespace OstrelExtra.FormulaParse;

/// <summary>Groups the tokens of a formula by brackets and by how tightly its operators bind.</summary>
internal sealed class FormulaBuilder
{
    private readonly Stack<Open> _open = [];

    private FormulaSection Current => _open.Peek().Section;

    public FormulaSection Build(List<string> tokens)
    {
        FormulaSection main = new();
        _open.Push(new(main, null));
        foreach (string token in tokens)
        {
            if (token == FormulaTokens.BracketClose) Close();
            else if (token != FormulaTokens.Comma) Add(token);
            // A bracket that closes nothing ends the formula.
            if (_open.Count == 0) break;
        }
        return main;
    }

    private void Add(string token)
    {
        if (token == FormulaTokens.BracketOpen)
        {
            Enter(new FormulaSection());
        }
        else if (FormulaOperatorUtils.GetOperator(token, out FormulaOperator op))
        {
            AddOperator(op);
        }
        else if (FormulaFunctionUtils.IsFunctionFormat(token))
        {
            FormulaFunctionUtils.GetFunction(token, out FormulaFunction func);
            Enter(new FormulaSectionFunction(func));
        }
        else
        {
            bool isNumber = double.TryParse(token, CultureInfo.InvariantCulture, out double number);
            Current.Add(isNumber ? new FormulaPieceNumber(number) : new FormulaPieceString(token));
        }
    }

    private void AddOperator(FormulaOperator op)
    {
        int precedence = FormulaOperatorUtils.GetPrecedence(op);
        if (FormulaOperatorUtils.IsPreoperator(op))
        {
            Enter(new FormulaSection(), precedence);
        }
        else
        {
            while (_open.Peek().Precedence > precedence) _open.Pop();
            int looser = LastLooser(precedence);
            if (looser >= 0) _open.Push(new(Current.Enclose(looser + 1), precedence));
        }
        Current.Add(new FormulaPieceOperator(op));
    }

    private void Enter(FormulaSection section, int? precedence = null)
    {
        Current.Add(section);
        _open.Push(new(section, precedence));
    }

    private void Close()
    {
        while (_open.Pop().Precedence != null) { }
    }

    /// <summary>Where the last operator stands that binds less tightly; −1 if there is none.</summary>
    private int LastLooser(int precedence)
    {
        IReadOnlyList<AFormulaPiece> pieces = Current.Pieces;
        int i = pieces.Count - 1;
        while (i >= 0 && !(pieces[i] is FormulaPieceOperator piece && FormulaOperatorUtils.GetPrecedence(piece.Operator) < precedence)) i--;
        return i;
    }

    /// <summary>A section that still takes pieces.</summary>
    /// <param name="Precedence">Of the operator that opened it; none for brackets, which only a bracket closes.</param>
    private readonly record struct Open(FormulaSection Section, int? Precedence);
}
