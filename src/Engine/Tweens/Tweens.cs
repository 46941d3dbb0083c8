namespace Engine;

/// <summary>The running tweens.</summary>
public static class Tweens
{
    [DeclaredOnly]
    internal static void Run(TweenStep step) { }
}
