using System.Reflection;
using Engine;
using Varrow;

/// <summary>What the library asks of the game around it. Alone it is silent and knows no types but its own.</summary>
public class Surroundings
{
    private Assembly[] _assemblies = [];
    private Type[]? _types;

    public Surroundings()
    {
        Add(typeof(Surroundings).Assembly);
        Add(GetType().Assembly);
    }

    public static Surroundings Instance { get; set; } = new();

    /// <summary>The library's types and the game's: save files and settings name them.</summary>
    public IReadOnlyList<Type> Types => _types ??= [.. _assemblies.SelectMany(static assembly => assembly.GetTypes())];

    public Version Version => GetType().Assembly.GetName().Version!;

    /// <summary>False where a test looks at the game without its interface.</summary>
    public virtual bool HasInterface => true;

    /// <summary>The server that serves public files, without a slash at its end.</summary>
    public virtual string ServerAddress => "";

    public virtual string CountryCode => "";

    /// <summary>Makes further classes known that belong to the game, also to content files.</summary>
    public void Add(Assembly assembly)
    {
        if (_assemblies.Contains(assembly)) return;
        _assemblies = [.. _assemblies, assembly];
        _types = null;
        TypeCatalog.Add(assembly);
    }

    public bool Owns(Type type) => Array.IndexOf(_assemblies, type.Assembly) >= 0;

    /// <summary>Finds one of the game's types by its full name, also of those that become known only when asked for.</summary>
    public Type? FindType(string name) => FindKnownType(name) ?? (TypeCatalog.TryAddMore() ? FindKnownType(name) : null);

    /// <summary>Finds one of <see cref="Types"/> by its full name.</summary>
    public Type? FindKnownType(string name)
    {
        foreach (Assembly assembly in _assemblies)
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
