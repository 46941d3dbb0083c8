namespace Engine;

/// <summary>Shows a mesh.</summary>
public sealed class SceneMesh : SceneRenderer
{
    /// <summary>The mesh as authored; renderers share it.</summary>
    [DeclaredOnly]
    public Mesh? SharedMesh { get; set; }

    /// <summary>A copy that belongs to this renderer, made at the first reading.</summary>
    [DeclaredOnly]
    public Mesh? Mesh { get; set; }

    public override Box LocalBox => SharedMesh?.Box ?? default;
}
