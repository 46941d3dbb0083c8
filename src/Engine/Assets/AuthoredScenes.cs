namespace Engine;

/// <summary>The scenes of the content folder.</summary>
internal static class AuthoredScenes
{
    public static IEnumerable<string> Names =>
        ContentIndex.Parts.Where(static part => part.Element == "Scene").Select(static part => part.Name);

    /// <summary>
    /// The work that makes the scene's objects, or null if there is no such scene. The file is read on any thread; the rest waits for
    /// the main thread.
    /// </summary>
    public static Action? Prepare(string name)
    {
        // Where a file is called like its scene, the start need not wait until all others are read.
        if (ContentStore.TryRead($"scenes/{name}") is { HoldsSeveral: false, Root: { Name: "Scene" } only } own && own.NameOf(only) == name)
            return () => Build(own, only);
        foreach (ContentPart part in ContentIndex.Find(name))
        {
            if (part.Element != "Scene" || ContentStore.TryRead(part.File) is not { } document) continue;
            MarkupElement scene = document.Parts[part.Place];
            return () => Build(document, scene);
        }
        return null;
    }

    private static void Build(MarkupDocument document, MarkupElement scene)
    {
        Loading loading = new();
        List<SceneObject> roots = loading.OpenScene(document, scene);
        loading.Finish();
        foreach (SceneObject root in roots) Scenes.Active.AddRoot(root);
    }
}
