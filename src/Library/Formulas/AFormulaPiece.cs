namespace OstrelExtra.FormulaParse;

/// <summary>A number, a variable, an operator or a section of these.</summary>
public abstract class AFormulaPiece
{
    /// <summary>The section that the piece stands in. The main section stands in none.</summary>
    public FormulaSection? Parent { get; internal set; }

    /// <summary>Whether it makes sense. What doesn't is evaluated all the same.</summary>
    public abstract bool IsValid { get; }

    /// <summary>Whether it stands for a number.</summary>
    public abstract bool IsValue { get; }

    public abstract double Value { get; }

    /// <summary>Tells it whom to ask for variables.</summary>
    internal virtual void Bind(Formula formula) { }
}
