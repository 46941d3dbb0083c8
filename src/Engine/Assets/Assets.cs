namespace Engine;

/// <summary>Finds authored assets by name, and loads anything in the content folder by its address.</summary>
public static class Assets
{
    /// <summary>The names of all templates, assets and scenes. Asking takes a while, since it reads every file.</summary>
    public static IEnumerable<string> Names => ContentIndex.Parts.Select(static part => part.Name);

    /// <summary>The asset or template of that name, or null.</summary>
    public static T? Find<T>(string name) where T : class
    {
        if (typeof(T) == typeof(SoundClip)) return SoundLibrary.Find(name) as T;
        foreach (ContentPart part in ContentIndex.Find(name))
        {
            bool isLikely = ObjectBuilder.IsObject(part.Element) || ClassNames.Find(part.Element, typeof(T)) != null;
            object? found = isLikely ? ContentStore.TryLoad(part.File)?.Find(part.Place) : null;
            if (found is not (null or AuthoredAsset { IsTemplate: true }) && References.Fit(found, typeof(T)) is T fitting) return fitting;
        }
        return null;
    }

    /// <summary>
    /// Loads an asset, a template or a component of one: <c>ui/orders#card</c>, or <c>ui/orders</c> for the root of a file.
    /// What is missing gives null and a line in the log.
    /// </summary>
    public static T? Load<T>(string address) where T : class
    {
        string[] parts = address.Split('#', 2);
        object? found = null;
        if (ContentStore.TryLoad(parts[0]) is { } opened)
        {
            if (parts is not [_, var id]) opened.TryGetRoot(out found);
            else if (!opened.Scope.TryFollow(id, out found, out string rest) || rest.Length > 0) found = null;
        }
        if (found != null && References.Fit(found, typeof(T)) is T asset) return asset;
        Log.Error($"There is no {typeof(T).Name} at \"{address}\".");
        return null;
    }

    /// <summary>
    /// Makes the assets of a class that stand in files which nobody has opened, and nothing of what stands beside them. Once more they come with
    /// their files.
    /// </summary>
    public static void ReadAhead<T>() where T : AuthoredAsset
    {
        foreach (string file in ContentFolder.Files)
            if (ContentStore.FindOpen(file) == null) ContentStore.ReadAhead(file, typeof(T).Name);
    }

    /// <summary>
    /// Adds all assets of a class below a folder, or the components of that class that its templates have, in order of path
    /// and line. Assets made only to be copied are left out.
    /// </summary>
    /// <param name="element">Only in files that hold such an element; all others stay closed.</param>
    public static void FindAll<T>(string folder, List<T> into, string? element = null) where T : class
    {
        foreach (string file in FilesIn(folder))
        {
            if (element != null && ContentStore.TryRead(file)?.Root.Holds(element) != true) continue;
            if (ContentStore.TryLoad(file) is not { } opened) continue;
            foreach (AuthoredAsset asset in opened.Assets)
                if (asset is T match && !asset.IsTemplate) into.Add(match);
            if (!typeof(T).IsAssignableTo(typeof(SceneComponent))) continue;
            foreach (object part in opened.Parts)
                if (part is SceneObject template && template.Get<T>() is { } component) into.Add(component);
        }
    }

    /// <summary>Opens the next file below a folder that is not open yet. To open all at once takes longer than a frame.</summary>
    /// <returns>False if all are open.</returns>
    public static bool OpenNext(string folder)
    {
        foreach (string file in FilesIn(folder))
            if (ContentStore.FindOpen(file) == null && ContentStore.TryLoad(file) != null) return true;
        return false;
    }

    private static IEnumerable<string> FilesIn(string folder)
    {
        string start = folder.Length == 0 ? "" : folder.TrimEnd('/') + "/";
        return ContentFolder.Files.Where(file => file.StartsWith(start, StringComparison.Ordinal));
    }
}
