using Engine;

/// <summary>The player leaves the program and comes back. Silent until the game scene is up, and while accounts change.</summary>
[DeclaredOnly]
public static class LifecycleHelper
{
    public static event Action? OnAppPaused { add { } remove { } }

    public static event Action? OnAppResumed { add { } remove { } }
}
