using System.Text.RegularExpressions;
using Engine;

/// <summary>Hands on a text in which all matches of a pattern are replaced.</summary>
public sealed class RegexStringReplace : SceneComponent
{
    private static readonly TimeSpan LongestSearch = TimeSpan.FromMilliseconds(100);

    public string input = "", regexPattern = "", replacement = "";
    public DesignerEvent<string>? resultEvent;

    public static string Replace(string input, string pattern, string replacement) =>
        Regex.Replace(input, pattern, replacement, RegexOptions.None, LongestSearch);

    public void SetInput(string text)
    {
        input = text;
        Replace();
    }

    public void SetReplacement(string text)
    {
        replacement = text;
        Replace();
    }

    public void Replace() => resultEvent?.Invoke(Replace(input, regexPattern, replacement));
}
