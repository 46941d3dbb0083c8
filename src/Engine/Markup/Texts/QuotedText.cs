namespace Engine;

/// <summary>Texts in which single quotes protect what stands between them.</summary>
internal static class QuotedText
{
    /// <summary>The parts between separators outside of quotes, without blanks around them; empty ones are left out.</summary>
    public static List<string> Split(string text, char separator)
    {
        List<string> parts = [];
        int start = 0;
        bool isQuoted = false;
        for (int i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] == '\'') isQuoted = !isQuoted;
            if (i < text.Length && (isQuoted || text[i] != separator)) continue;
            string part = text[start..i].Trim();
            if (part.Length > 0) parts.Add(part);
            start = i + 1;
        }
        return parts;
    }

    public static string Strip(string text) => text is ['\'', .., '\''] ? text[1..^1] : text;
}
