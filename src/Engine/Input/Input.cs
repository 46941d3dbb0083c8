namespace Engine;

/// <summary>What the player's fingers and keys do in this frame.</summary>
public static class Input
{
    [DeclaredOnly]
    internal static void Run() { }
}
