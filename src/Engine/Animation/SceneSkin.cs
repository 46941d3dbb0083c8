namespace Engine;

/// <summary>How much a corner of a mesh follows a bone, both by their number. All weights of a corner make 1.</summary>
public record struct BoneWeight(int Corner, int Bone, float Weight = 1)
{
    public int Corner = Corner;
    public int Bone = Bone;
    public float Weight = Weight;
}

/// <summary>Bends the mesh beside it to a skeleton: each corner follows its bones from where all stood at first.</summary>
public sealed class SceneSkin : SceneComponent
{
    // What the mesh was before it was bent, and the way from its space into that of each bone.
    private Vector3[] _corners = [], _normals = [], _bentCorners = [], _bentNormals = [];
    private Matrix4[] _toBones = [];

    // How each bone moves the mesh in this frame.
    private Matrix4[] _ways = [];

    [field: Authored] public List<Transform> Bones { get; set; } = [];

    /// <summary>Corners without a bone shrink to the object's place.</summary>
    [field: Authored] public BoneWeight[] Weights { get; set; } = [];

    protected internal override void OnStarted()
    {
        if (Get<SceneMesh>()?.SharedMesh is not { } mesh) return;
        (_corners, _normals) = (mesh.Positions, mesh.Normals);
        (_bentCorners, _bentNormals) = (new Vector3[_corners.Length], new Vector3[_normals.Length]);
        _toBones = [.. Bones.Select(b => b.FromWorld * Transform.ToWorld)];
        _ways = new Matrix4[_toBones.Length];
    }

    protected internal override void OnLateUpdate()
    {
        if (_corners.Length == 0 || Get<SceneMesh>()?.Mesh is not { } mesh) return;
        Array.Clear(_bentCorners);
        Array.Clear(_bentNormals);
        Matrix4 fromWorld = Transform.FromWorld;
        for (int i = 0; i < _ways.Length; i++) _ways[i] = fromWorld * Bones[i].ToWorld * _toBones[i];
        foreach ((int corner, int bone, float weight) in Weights)
        {
            // Bones that came after the start move nothing.
            if (bone >= _ways.Length) continue;
            _bentCorners[corner] += _ways[bone].Point(_corners[corner]) * weight;
            if (corner < _normals.Length) _bentNormals[corner] += _ways[bone].Vector(_normals[corner]) * weight;
        }
        for (int i = 0; i < _bentNormals.Length; i++) _bentNormals[i] = _bentNormals[i].Normalized;
        mesh.Positions = _bentCorners;
        mesh.Normals = _bentNormals;
    }
}
