namespace Engine;

/// <summary>Shows a mesh.</summary>
public sealed class SceneMesh : SceneRenderer
{
    private Mesh? _ownMesh;

    /// <summary>The mesh as authored; renderers share it.</summary>
    [field: Authored] public Mesh? SharedMesh
    {
        get => field.OrNull();
        set
        {
            field = value;
            _ownMesh = null;
        }
    }

    /// <summary>A copy that belongs to this renderer, made at the first reading.</summary>
    public Mesh Mesh { get => _ownMesh ??= SharedMesh?.Clone() ?? new(); set => _ownMesh = value; }

    public Mesh? DrawnMesh => _ownMesh ?? SharedMesh;

    /// <summary>If there are any, the mesh stands at each of these places in the object's own space, not at the object's.</summary>
    [field: Authored] public Matrix4[] Copies { get; set; } = [];

    public override Box LocalBox
    {
        get
        {
            Box one = DrawnMesh?.Box ?? default;
            if (Copies.Length == 0) return one;
            Box all = one.Mapped(Copies[0]);
            foreach (Matrix4 copy in Copies) all = all.Including(one.Mapped(copy));
            return all;
        }
    }
}
