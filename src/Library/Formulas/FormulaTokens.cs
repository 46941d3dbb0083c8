using System.Text.RegularExpressions;

namespace OstrelExtra.FormulaParse;

/// <summary>Cuts the text of a formula into operators, brackets, function names with their bracket, numbers and variables.</summary>
internal static partial class FormulaTokens
{
    public const string BracketOpen = "(", BracketClose = ")", Comma = ",";

    /// <summary>Each argument of several stands in brackets of its own.</summary>
    public static List<string> Split(string text)
    {
        List<string> tokens = [.. RegexPattern().Split(text.Replace(" ", "")).Where(static token => !string.IsNullOrWhiteSpace(token))];
        for (int i = 1; i < tokens.Count - 1; i++)
            if (tokens[i] == Comma) i = BracketAround(tokens, i);
        return tokens;
    }

    /// <returns>Where the comma stands afterwards.</returns>
    private static int BracketAround(List<string> tokens, int comma)
    {
        int start = StartOfCall(tokens, comma);
        if (start < 0) return comma;
        Bracket(tokens, comma + 1);
        return EndOfArgument(tokens, start) == comma && Bracket(tokens, start) ? comma + 2 : comma;
    }

    /// <summary>False if the argument has its brackets already.</summary>
    private static bool Bracket(List<string> tokens, int start)
    {
        int end = EndOfArgument(tokens, start);
        if (start < end && tokens[start] == BracketOpen && EndOfBracket(tokens, start) == end - 1) return false;
        tokens.Insert(end, BracketClose);
        tokens.Insert(start, BracketOpen);
        return true;
    }

    /// <summary>Behind the bracket in which a token stands; −1 if it stands in none.</summary>
    private static int StartOfCall(List<string> tokens, int token)
    {
        int closed = 0;
        for (int i = token - 1; i >= 0; i--)
        {
            if (tokens[i] == BracketClose) closed++;
            else if (tokens[i].EndsWith(BracketOpen) && closed-- == 0) return i + 1;
        }
        return -1;
    }

    /// <summary>The next comma or closing bracket that is not inside another one.</summary>
    private static int EndOfArgument(List<string> tokens, int start)
    {
        int end = start;
        while (end < tokens.Count && tokens[end] != Comma && tokens[end] != BracketClose)
            end = tokens[end].EndsWith(BracketOpen) ? EndOfBracket(tokens, end) + 1 : end + 1;
        return Math.Min(end, tokens.Count);
    }

    /// <summary>What closes an opening bracket; the end of all if nothing does.</summary>
    private static int EndOfBracket(List<string> tokens, int open)
    {
        int depth = 0;
        for (int i = open; i < tokens.Count; i++)
        {
            if (tokens[i].EndsWith(BracketOpen)) depth++;
            else if (tokens[i] == BracketClose && --depth == 0) return i;
        }
        return tokens.Count;
    }

    [GeneratedRegex(@"(\,|[\+\-\*\/\^\!\&\|]|\w*\(|\)|[#]|[<>=]{1,2})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex RegexPattern();
}
