namespace OstrelExtra.FormulaParse;

/// <summary>A formula that was read from its text. All who use the same text can share it.</summary>
public sealed class Formula
{
    private static readonly StringValueFunc DefaultStringValueFunc = static _ => 0;

    private StringValueFunc _stringValue = DefaultStringValueFunc;

    internal Formula(FormulaSection main)
    {
        MainSection = main;
        main.Bind(this);
    }

    /// <summary>Answers what a variable stands for.</summary>
    public delegate double StringValueFunc(string name);

    public FormulaSection MainSection { get; }

    /// <param name="stringValue">Without one, every variable is 0. It may itself ask for the value of this formula.</param>
    public double GetValue(StringValueFunc? stringValue = null)
    {
        StringValueFunc outer = _stringValue;
        _stringValue = stringValue ?? DefaultStringValueFunc;
        try
        {
            return MainSection.Value;
        }
        finally
        {
            _stringValue = outer;
        }
    }

    /// <summary>What the evaluation that is under way reads its variables with.</summary>
    public StringValueFunc GetStringValueFunc() => _stringValue;

    public override string ToString() => MainSection.ToString();
}
