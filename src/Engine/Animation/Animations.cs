namespace Engine;

/// <summary>Advances animators, timelines and particles, and raises what their clips hold.</summary>
internal static class Animations
{
    [DeclaredOnly]
    public static void Run() { }
}
