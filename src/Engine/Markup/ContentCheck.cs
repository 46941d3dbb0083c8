namespace Engine;

/// <summary>Opens content files only to see what is wrong with them.</summary>
public static class ContentCheck
{
    /// <summary>All errors of a file, of its scenes, and of what it refers to.</summary>
    public static IReadOnlyList<MarkupError> Run(string file) => Run([file], []);

    /// <summary>All errors of all files; if there are none, whatever breaks a <see cref="ContentRule"/>.</summary>
    public static IReadOnlyList<MarkupError> RunAll() => Run(ContentFolder.Files, ContentRule.All);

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
