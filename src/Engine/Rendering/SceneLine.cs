namespace Engine;

/// <summary>A line through points, as a band that faces the camera.</summary>
public sealed class SceneLine : SceneRenderer
{
    [DeclaredOnly]
    public Vector3[] Points { get; set; } = [];

    [DeclaredOnly]
    public float StartWidth { get; set; }

    [DeclaredOnly]
    public float EndWidth { get; set; }

    [DeclaredOnly]
    public Color StartColor { get; set; }

    [DeclaredOnly]
    public Color EndColor { get; set; }

    /// <summary>Points count from the world's middle, not from the object.</summary>
    [DeclaredOnly]
    public bool InWorld { get; set; }

    public override Box LocalBox => default;
}
