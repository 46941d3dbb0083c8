namespace Engine;

/// <summary>Bends the mesh beside it to a skeleton: each corner follows one bone from where both stood at first.</summary>
public sealed class SceneSkin : SceneComponent
{
    [Authored] private List<Transform> _bones = [];
    [Authored] private int[] _boneOfCorner = [];

    // What the mesh was before it was bent, and the way from its space into that of each bone.
    private Vector3[] _corners = [], _normals = [], _bentCorners = [], _bentNormals = [];
    private Matrix4[] _toBones = [];

    public List<Transform> Bones { get => _bones; set => _bones = value; }

    /// <summary>For each corner of the mesh, the place of its bone in <see cref="Bones"/>.</summary>
    public int[] BoneOfCorner { get => _boneOfCorner; set => _boneOfCorner = value; }

    /// <summary>Follows the bones of the same names in another skeleton; those it lacks stay.</summary>
    public void Rebind(SceneObject skeleton)
    {
        List<Transform> others = skeleton.GetAllInChildren<Transform>(includeInactive: true);
        for (int i = 0; i < _bones.Count; i++) _bones[i] = others.Find(o => o.Name == _bones[i].Name) ?? _bones[i];
    }

    protected internal override void OnStarted()
    {
        if (Get<SceneMesh>()?.SharedMesh is not { } mesh) return;
        (_corners, _normals) = (mesh.Positions, mesh.Normals);
        (_bentCorners, _bentNormals) = ([.. _corners], [.. _normals]);
        _toBones = [.. _bones.Select(b => b.FromWorld * Transform.ToWorld)];
    }

    protected internal override void OnLateUpdate()
    {
        if (_corners.Length == 0 || Get<SceneMesh>()?.Mesh is not { } mesh) return;
        Matrix4 fromWorld = Transform.FromWorld;
        for (int bone = 0; bone < _toBones.Length; bone++)
        {
            Matrix4 way = fromWorld * _bones[bone].ToWorld * _toBones[bone];
            for (int i = 0; i < _corners.Length; i++)
            {
                if (_boneOfCorner[i] != bone) continue;
                _bentCorners[i] = way.Point(_corners[i]);
                if (i < _normals.Length) _bentNormals[i] = way.Vector(_normals[i]).Normalized;
            }
        }
        mesh.Positions = _bentCorners;
        mesh.Normals = _bentNormals;
    }
}
