namespace Engine;

/// <summary>The running tweens. They are found by their identifier or by what they move.</summary>
public static class Tweens
{
    [DeclaredOnly]
    public static bool Any(object idOrTarget) => false;

    [DeclaredOnly]
    public static Tween? Find(object idOrTarget) => null;

    [DeclaredOnly]
    public static void FindAll(object idOrTarget, List<Tween> into) { }

    /// <summary>Stops them where they are, completing none; answers how many.</summary>
    [DeclaredOnly]
    public static int Kill(object idOrTarget) => 0;

    /// <inheritdoc cref="Kill(object)"/>
    public static int Kill(object first, object second) => Kill((first, second));

    /// <summary>Completes them inside the call; answers how many.</summary>
    [DeclaredOnly]
    public static int Finish(object idOrTarget) => 0;

    [DeclaredOnly]
    internal static void Run(TweenStep step) { }
}
