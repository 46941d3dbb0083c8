namespace OstrelExtra;

/// <summary>The moments in the life of a component.</summary>
[Flags]
public enum LifecycleStage
{
    None = 0,
    Awake = 2,
    Enable = 4,
    Start = 8,
    Update = 16,
    LateUpdate = 32,
    FixedUpdate = 64,
    AppPause = 128,
    AppQuit = 256,
    Disable = 512,
    Destroy = 1024,
}

public static class LifecycleStageUtils
{
    private const LifecycleStage AnyStage = (LifecycleStage)2046;

    /// <summary>True for any stage at all.</summary>
    public static bool IsAll(this LifecycleStage prop) => prop.Contains(AnyStage);

    /// <summary>Whether the two share a flag.</summary>
    public static bool Contains(this LifecycleStage prop, LifecycleStage prop2) => (prop & prop2) != 0;
}
