namespace OstrelExtra.FormulaParse;

/// <summary>A formula that was read from its text. All who use the same text can share it.</summary>
public sealed class Formula
{
    private static readonly StringValueFunc DefaultStringValueFunc = static _ => 0;

    private readonly FormulaSection _mainSection;
    private StringValueFunc _currStringValueFunc = DefaultStringValueFunc;

    internal Formula(FormulaSection main)
    {
        _mainSection = main;
        main.Bind(this);
    }

    /// <summary>Answers what a variable stands for.</summary>
    public delegate double StringValueFunc(string name);

    public FormulaSection MainSection => _mainSection;

    /// <param name="stringValue">Without one, every variable is 0. It may itself ask for the value of this formula.</param>
    public double GetValue(StringValueFunc? stringValue = null)
    {
        StringValueFunc outer = _currStringValueFunc;
        _currStringValueFunc = stringValue ?? DefaultStringValueFunc;
        try
        {
            return _mainSection.Value;
        }
        finally
        {
            _currStringValueFunc = outer;
        }
    }

    /// <summary>Of the running evaluation.</summary>
    public StringValueFunc GetStringValueFunc() => _currStringValueFunc;

    public override string ToString() => _mainSection.ToString();
}
