namespace Engine;

/// <summary>Static fields that still lead to destroyed objects after a run: the next one would meet them.</summary>
public static class StaticLeaks
{
    /// <summary>What the last closed run left behind, one line for each field.</summary>
    [DeclaredOnly]
    public static IReadOnlyList<string> Found => [];
}
