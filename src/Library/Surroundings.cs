using System.Reflection;
using Varrow;

/// <summary>What the library asks of the game around it. Alone it is silent and knows no types but its own.</summary>
public class Surroundings
{
    private Type[]? _types;

    public static Surroundings Instance { get; set; } = new();

    /// <summary>The library's types and the game's: save files and settings name them.</summary>
    public IReadOnlyList<Type> Types => _types ??= [.. Assemblies.SelectMany(static assembly => assembly.GetTypes())];

    /// <summary>The game's comes last, and bears its version.</summary>
    protected virtual Assembly[] Assemblies => [typeof(Surroundings).Assembly];

    public Version Version => Assemblies[^1].GetName().Version!;

    /// <summary>False where a test looks at the game without its interface.</summary>
    public virtual bool HasInterface => true;

    /// <summary>The server that serves public files, without a slash at its end.</summary>
    public virtual string ServerAddress => "";

    public virtual string CountryCode => "";

    public bool Owns(Type type) => Array.IndexOf(Assemblies, type.Assembly) >= 0;

    /// <summary>Finds one of <see cref="Types"/> by its full name.</summary>
    public Type? FindType(string name)
    {
        foreach (Assembly assembly in Assemblies)
            if (assembly.GetType(name) is { } type) return type;
        return null;
    }

    /// <param name="listener">Called whenever the player goes to another world.</param>
    public virtual void FollowPlayer(Action listener, bool follow) { }

    public virtual void PlayButtonSound() { }

    public virtual void OnPopupBeginShow(Popup popup, bool animated) { }

    public virtual void OnPopupBeginDismiss(Popup popup) { }

    public virtual void OnPopupDismissed(Popup popup) { }

    /// <summary>A popup hides the whole world, or does so no longer.</summary>
    public virtual void CoverWorld(Popup popup, bool covers) { }
}
