namespace Engine;

/// <summary>Opens content files only to see what is wrong with them.</summary>
public static class ContentCheck
{
    /// <summary>All errors of a file, of its scenes, and of what it refers to.</summary>
    public static IReadOnlyList<MarkupError> Run(string file) => Run([file], []);

    /// <summary>All errors of all files; if there are none, whatever breaks a <see cref="ContentRule"/>.</summary>
    public static IReadOnlyList<MarkupError> RunAll() => Run(ContentFolder.Files, ContentRule.All);

    /// <summary>Each <see cref="ContentRule"/> with whatever breaks it, also in the midst of a game.</summary>
    /// <exception cref="MarkupException">Some files don't open.</exception>
    public static IReadOnlyList<(ContentRule Rule, IReadOnlyList<MarkupError> Errors)> RunRules() => ContentStore.Aside(static () =>
    {
        AuthoredContent content = AuthoredContent.Open(ContentFolder.Files);
        List<(ContentRule, IReadOnlyList<MarkupError>)> results = [];
        foreach (ContentRule rule in ContentRule.All)
        {
            int known = content.Errors.Count;
            rule.Check(content);
            results.Add((rule, [.. content.Errors.Skip(known)]));
        }
        return results;
    });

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
