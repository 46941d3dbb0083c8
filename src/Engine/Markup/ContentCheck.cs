namespace Engine;

/// <summary>Opens content files only to see what is wrong with them.</summary>
public static class ContentCheck
{
    /// <summary>All errors of a file, of its scenes, and of what it refers to.</summary>
    public static IReadOnlyList<MarkupError> Run(string file)
    {
        try
        {
            if (ContentStore.Read(file) is not { } document) return [new(file, 0, "the file is not there")];
            Loading loading = new();
            loading.Open(document);
            foreach (MarkupElement part in document.Parts)
                if (part.Name == "Scene") loading.OpenScene(document, part);
            loading.Finish();
            return [];
        }
        catch (MarkupException failure)
        {
            return failure.Errors;
        }
    }
}
