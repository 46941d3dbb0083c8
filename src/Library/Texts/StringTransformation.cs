using KZRA.Core;

namespace OstrelExtra;

/// <summary>The first alterations of <see cref="StringAlteration"/>, with the same numbers.</summary>
[Flags]
public enum StringTransformation
{
    None = 0,
    ToUpper = 1,
    ToLower = 2,
    TrimSpaces = 4,
    RemoveSpaces = 8,
}

public static class StringTransformationsUtils
{
    public static readonly IReadOnlyList<StringTransformation> AllTransformations = Enum.GetValues<StringTransformation>();

    public static string TransformString(this StringTransformation tr, string s) =>
        ((StringAlteration)tr & ~StringAlteration.TextLineBreak).Alter(s);

    public static string DoTransformString(this StringTransformation t, string s) => ((StringAlteration)t).DoAlter(s);
}
