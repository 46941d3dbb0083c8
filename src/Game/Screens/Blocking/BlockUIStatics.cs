using Engine;

/// <summary>Keeps the player from touching anything, for as long as someone asks for it.</summary>
[DeclaredOnly]
public static class BlockUIStatics
{
    public static event Action? OnChanged { add { } remove { } }

    /// <summary>So that the player sees it.</summary>
    public static bool IsBlocking => false;

    public static bool IsInvisibleBlocking => false;

    /// <param name="o">Counts once, however often it asks.</param>
    public static void RegisterBlocker(object o) { }

    public static void UnregisterBlocker(object o) { }

    public static void RegisterInvisibleBlocker(object o) { }

    public static void UnregisterInvisibleBlocker(object o) { }

    public static void RegisterTemporaryInvisibleBlocker(object o, float seconds) { }
}
