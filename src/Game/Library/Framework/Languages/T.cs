using Engine;

/// <summary>Text: what the player reads, by its key.</summary>
public static class T
{
    /// <summary>In the player's language; the key itself if no language has a text for it.</summary>
    [DeclaredOnly]
    public static string _(string key) => key;
}
