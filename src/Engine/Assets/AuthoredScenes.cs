namespace Engine;

/// <summary>The scenes of the content folder.</summary>
internal sealed class AuthoredScenes : ISceneSource
{
    /// <summary>Reads the file on any thread; the rest waits for the main thread.</summary>
    public Action? Prepare(string name)
    {
        foreach ((MarkupDocument document, MarkupElement part) in ContentIndex.Find(name))
            if (part.Name == "Scene") return () => Build(document, part);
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
