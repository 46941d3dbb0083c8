namespace KZRA.Core;

/// <summary>What designers can have done to a text before it is shown.</summary>
[Flags]
public enum StringAlteration
{
    None = 0,
    ToUpper = 1,
    ToLower = 2,

    /// <summary>All white space at both ends.</summary>
    TrimSpaces = 4,

    /// <summary>Blanks only, wherever they stand.</summary>
    RemoveSpaces = 8,

    /// <summary>Makes a line break of every backslash with an n behind it.</summary>
    TextLineBreak = 16,
}

public static class StringAlterationUtils
{
    public static readonly IReadOnlyList<StringAlteration> AllAlterations =
        [.. Enum.GetValues<StringAlteration>().Where(alteration => alteration != StringAlteration.None)];

    /// <summary>Applies every alteration of the set, in the order of their numbers.</summary>
    public static string Alter(this StringAlteration tr, string s)
    {
        if (tr == StringAlteration.None) return s;
        for (int i = 0; i < AllAlterations.Count; i++) s = (tr & AllAlterations[i]).DoAlter(s);
        return s;
    }

    /// <summary>Applies a single alteration.</summary>
    public static string DoAlter(this StringAlteration t, string s) => t switch
    {
        StringAlteration.ToUpper => s.ToUpper(),
        StringAlteration.ToLower => s.ToLower(),
        StringAlteration.TrimSpaces => s.Trim(),
        StringAlteration.RemoveSpaces => s.Replace(" ", ""),
        StringAlteration.TextLineBreak => s.Replace(@"\n", "\n"),
        _ => s,
    };
}
