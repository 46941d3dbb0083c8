namespace Engine;

/// <summary>Dims the world around one chosen thing.</summary>
public static class Spotlight
{
    static Spotlight() => RunReset.Register(() => (Camera, Target, Strength) = (null, default, 0));

    /// <summary>Only its picture is dimmed.</summary>
    public static SceneCamera? Camera { get; set; }

    /// <summary>What stays bright, in the world.</summary>
    public static Box Target { get; set; }

    /// <summary>0 to 1: how far the rest steps back.</summary>
    public static float Strength { get; set; }
}
