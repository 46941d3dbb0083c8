namespace Engine;

/// <summary>A thing built from shapes. Its joints are parts that can move.</summary>
public sealed class Model : AuthoredAsset
{
    [DeclaredOnly]
    public float Scale { get; set; } = 1;

    /// <summary>How much the brightness differs from face to face.</summary>
    [DeclaredOnly]
    public float Vary { get; set; }
}
