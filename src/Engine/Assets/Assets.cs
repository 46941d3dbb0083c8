namespace Engine;

/// <summary>Finds authored assets by name, and loads anything in the content folder by its address.</summary>
public static class Assets
{
    /// <summary>The asset of that name, or null.</summary>
    [DeclaredOnly]
    public static T? Find<T>(string name) where T : class => typeof(T) == typeof(SoundClip) ? SoundLibrary.Find(name) as T : null;
}
