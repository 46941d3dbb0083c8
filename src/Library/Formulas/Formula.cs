namespace OstrelExtra.FormulaParse;

/// <summary>A formula that was read from its text. All who use the same text can share it.</summary>
public sealed class Formula
{
    private static readonly StringValueFunc DefaultStringValueFunc = static _ => 0;

    private readonly FormulaSection mainSection;
    private StringValueFunc currStringValueFunc = DefaultStringValueFunc;

    internal Formula(FormulaSection main)
    {
        mainSection = main;
        main.Bind(this);
    }

    /// <summary>Answers what a variable stands for.</summary>
    public delegate double StringValueFunc(string name);

    public FormulaSection MainSection => mainSection;

    /// <param name="stringValue">Without one, every variable is 0. It may itself ask for the value of this formula.</param>
    public double GetValue(StringValueFunc? stringValue = null)
    {
        StringValueFunc outer = currStringValueFunc;
        currStringValueFunc = stringValue ?? DefaultStringValueFunc;
        try
        {
            return mainSection.Value;
        }
        finally
        {
            currStringValueFunc = outer;
        }
    }

    /// <summary>Of the running evaluation.</summary>
    public StringValueFunc GetStringValueFunc() => currStringValueFunc;

    public override string ToString() => mainSection.ToString();
}
