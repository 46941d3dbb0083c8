namespace Engine;

/// <summary>The loaded scenes.</summary>
public static class Scenes
{
    private static readonly List<Scene> LoadedScenes = [];
    private static readonly List<SceneLoad> Loads = [];

    static Scenes() => RunReset.Register(() =>
    {
        LoadedScenes.Clear();
        Loads.Clear();
        Kept = new("", isKept: true);
        Active = new("");
    });

    public static IReadOnlyList<Scene> List => LoadedScenes;

    /// <summary>The scene that takes new objects.</summary>
    public static Scene Active { get; set; } = new("");

    internal static Scene Kept { get; private set; } = new("", isKept: true);

    internal static IEnumerable<Scene> All => [.. LoadedScenes, Kept];

    /// <summary>An empty scene, active at once.</summary>
    public static Scene Create(string name)
    {
        Scene scene = new(name);
        LoadedScenes.Add(scene);
        scene.Activate();
        Active = scene;
        return scene;
    }

    /// <summary>Whether there is an authored scene of that name, with errors or without.</summary>
    public static bool Has(string name) => AuthoredScenes.Prepare(name) != null;

    /// <summary>Opens an authored scene inside the call, in place of all others or beside them.</summary>
    /// <param name="parties">Must be done before the scene comes to life. Its objects are made meanwhile.</param>
    public static Scene? Load(string name, bool add = false, Task? parties = null) => Open(name, AuthoredScenes.Prepare(name), add, parties);

    /// <summary>Prepares a scene beside the running game; it opens at a frame's beginning, when it may.</summary>
    public static SceneLoad LoadInBackground(string name, bool add = false)
    {
        SceneLoad load = new(name, add, Task.Run(() => AuthoredScenes.Prepare(name)));
        Loads.Add(load);
        return load;
    }

    public static Scene? Find(string name) => LoadedScenes.Find(s => s.Name == name);

    /// <summary>The first match on an active object, kept ones included.</summary>
    public static T? FindComponent<T>() where T : class
    {
        foreach (Scene scene in LoadedScenes)
            if (scene.FindComponent<T>() is { } found) return found;
        return Kept.FindComponent<T>();
    }

    /// <summary>All matches on active objects, kept ones included.</summary>
    public static List<T> FindComponents<T>() where T : class
    {
        List<T> found = [];
        foreach (Scene scene in All)
            foreach (SceneObject root in scene.Roots) root.GetAllInChildren(found);
        return found;
    }

    public static void Unload(Scene scene)
    {
        if (!LoadedScenes.Remove(scene)) return;
        scene.Unload();
        if (Active == scene && LoadedScenes.Count > 0) Active = LoadedScenes[^1];
    }

    internal static void OpenReady()
    {
        for (int i = 0; i < Loads.Count; i++)
        {
            SceneLoad load = Loads[i];
            if (!load.MayOpen) continue;
            Loads.RemoveAt(i--);
            load.Finish(Open(load.Name, load.Prepared, load.Adds));
        }
    }

    /// <summary>Builds the scene before the others close, so that one with errors leaves everything as it is.</summary>
    private static Scene? Open(string name, Action? build, bool add, Task? parties = null)
    {
        if (build == null)
        {
            Log.Error($"There is no scene \"{name}\"{Nearest.Hint(name, AuthoredScenes.Names)}");
            return null;
        }
        Scene scene = new(name), former = Active;
        Active = scene;
        try
        {
            build();
            parties?.GetAwaiter().GetResult();
        }
        catch (MarkupException failure)
        {
            Log.Error(failure.Message);
            return null;
        }
        finally
        {
            Active = former;
        }
        if (!add)
            foreach (Scene old in LoadedScenes.ToArray()) Unload(old);
        LoadedScenes.Add(scene);
        if (!add || LoadedScenes.Count == 1) Active = scene;
        scene.Activate();
        return scene;
    }

    internal static void Close()
    {
        foreach (Scene scene in LoadedScenes.ToArray()) Unload(scene);
        Active.Unload();
        Kept.Unload();
    }
}

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    private readonly Task<Action?> _preparing;

    internal SceneLoad(string name, bool adds, Task<Action?> preparing) => (Name, Adds, _preparing) = (name, adds, preparing);

    public string Name { get; }

    /// <summary>While false, the scene stays closed at 0.9 of its progress.</summary>
    public bool MayActivate { get; set; } = true;

    public float Progress => IsDone ? 1 : _preparing.IsCompleted ? 0.9f : 0;

    public bool IsDone { get; private set; }

    /// <summary>The opened scene; null if there was none of that name.</summary>
    public Scene? Scene { get; private set; }

    internal bool Adds { get; }

    internal bool MayOpen => MayActivate && _preparing.IsCompleted;

    internal Action? Prepared
    {
        get
        {
            if (_preparing.Exception is { } failure) Log.Exception(failure.InnerException ?? failure);
            return _preparing.IsCompletedSuccessfully ? _preparing.Result : null;
        }
    }

    internal void Finish(Scene? scene)
    {
        Scene = scene;
        IsDone = true;
    }
}
