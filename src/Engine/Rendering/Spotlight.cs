namespace Engine;

/// <summary>Dims the world around one chosen thing.</summary>
public static class Spotlight
{
    /// <summary>The camera whose picture is dimmed.</summary>
    [field: RunState] public static SceneCamera? Camera { get; set; }

    /// <summary>What stays bright, in the world.</summary>
    [field: RunState] public static Box Target { get; set; }

    /// <summary>0 to 1: how far the rest steps back.</summary>
    [field: RunState] public static float Strength { get; set; }
}
