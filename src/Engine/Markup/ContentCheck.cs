namespace Engine;

/// <summary>Opens content files only to see what is wrong with them.</summary>
public static class ContentCheck
{
    /// <summary>All errors of a file, of its scenes, and of what it refers to.</summary>
    public static IReadOnlyList<MarkupError> Run(string file) => Run([file], []);

    /// <summary>All errors of all files; if there are none, whatever breaks a <see cref="ContentRule"/>.</summary>
    public static IReadOnlyList<MarkupError> RunAll() => Run(ContentFolder.Files, ContentRule.All);

    /// <summary>Each <see cref="ContentRule"/>, with whatever breaks it.</summary>
    /// <exception cref="MarkupException">Some files don't open.</exception>
    public static IEnumerable<(ContentRule Rule, IReadOnlyList<MarkupError> Errors)> RunRules()
    {
        AuthoredContent content = AuthoredContent.Open(ContentFolder.Files);
        foreach (ContentRule rule in ContentRule.All)
        {
            int known = content.Errors.Count;
            rule.Check(content);
            yield return (rule, [.. content.Errors.Skip(known)]);
        }
    }

    private static IReadOnlyList<MarkupError> Run(IEnumerable<string> files, IEnumerable<ContentRule> rules)
    {
        try
        {
            AuthoredContent content = AuthoredContent.Open(files);
            foreach (ContentRule rule in rules) rule.Check(content);
            return content.Errors;
        }
        catch (MarkupException failure)
        {
            return failure.Errors;
        }
    }
}
