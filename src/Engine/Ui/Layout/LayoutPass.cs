namespace Engine;

/// <summary>Lays out what was marked since the last frame.</summary>
internal static class LayoutPass
{
    [DeclaredOnly]
    public static void Run() { }
}
