namespace Engine;

/// <summary>Shows a mesh.</summary>
public sealed class SceneMesh : SceneRenderer
{
    [Authored] private Mesh? _sharedMesh;
    private Mesh? _ownMesh;

    /// <summary>The mesh as authored; renderers share it.</summary>
    public Mesh? SharedMesh
    {
        get => _sharedMesh.OrNull();
        set
        {
            _sharedMesh = value;
            _ownMesh = null;
        }
    }

    /// <summary>A copy that belongs to this renderer, made at the first reading.</summary>
    public Mesh Mesh { get => _ownMesh ??= SharedMesh?.Clone() ?? new(); set => _ownMesh = value; }

    public Mesh? DrawnMesh => _ownMesh ?? SharedMesh;

    public override Box LocalBox => DrawnMesh?.Box ?? default;
}
