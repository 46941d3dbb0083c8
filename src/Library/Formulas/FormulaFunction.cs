namespace OstrelExtra.FormulaParse;

/// <summary>In a formula any letter case will do.</summary>
public enum FormulaFunction
{
    Abs = 1,
    Floor = 10,
    Ceil = 11,
    /// <summary>Halves go to the even neighbour.</summary>
    Round = 12,
    Min = 20,
    Max = 21,
    /// <summary>1 if any argument is above 0.</summary>
    Any = 31,
    /// <summary>1 if every argument is above 0.</summary>
    All = 32,
    /// <summary>A random number between two others.</summary>
    Rand = 40,
    /// <summary>A whole number from the first to below the second.</summary>
    RandInt = 41,
    /// <summary>One of the arguments, drawn by chance.</summary>
    Rands = 42,
    /// <summary>Wraps the first into the range of the others; it begins at 0 if only its end is given.</summary>
    Repeat = 50,
    /// <summary>Goes on like Repeat, but back and forth.</summary>
    Yoyo = 51,
    /// <summary>The second if the first is above 0, else the third.</summary>
    If = 100,
}
