namespace Engine;

/// <summary>
/// Triangles in space. Their corners are clockwise for whoever looks at the front. Arrays are replaced as a whole:
/// assign one again after changing it in place, so that whoever draws it hears of it.
/// </summary>
public sealed class Mesh : AuthoredAsset
{
    [Authored] private Vector3[] _positions = [];
    [Authored] private Vector3[] _normals = [];
    [Authored] private Vector4[] _tangents = [];
    [Authored] private Color[] _colors = [];
    [Authored] private Vector2[] _texCoords = [];
    [Authored] private List<Submesh> _submeshes = [];
    // Authored, so that a copy made before the first reading fills itself too.
    [Authored] private Func<float, MeshBuilder>? _fill;
    private readonly Func<float, MeshBuilder>? _model;
    private Box? _box;

    public Mesh() { }

    /// <summary>A mesh that is worked out when somebody reads it.</summary>
    /// <param name="model">Is told the size below which details do not matter.</param>
    internal Mesh(string name, Func<float, MeshBuilder> model)
    {
        Name = name;
        _fill = _model = model;
        _submeshes.Add(new([]));
    }

    /// <summary>The corners are still those of the model: nobody has changed the mesh.</summary>
    public bool IsModel => _model != null && Version == 0;

    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    public Vector3[] Positions
    {
        get => Filled._positions;
        set
        {
            _box = null;
            Set(ref _positions, value);
        }
    }

    public Vector3[] Normals { get => Filled._normals; set => Set(ref _normals, value); }

    /// <summary>The direction in which the first texture coordinate grows; w is −1 where the texture is mirrored.</summary>
    public Vector4[] Tangents { get => Filled._tangents; set => Set(ref _tangents, value); }
    public Color[] Colors { get => Filled._colors; set => Set(ref _colors, value); }

    /// <summary>Places in the texture. In meshes of models: how much the corner glows, and how glossy it is.</summary>
    public Vector2[] TexCoords { get => Filled._texCoords; set => Set(ref _texCoords, value); }

    /// <summary>The part of each material.</summary>
    public IReadOnlyList<Submesh> Submeshes => Filled._submeshes;

    /// <summary>Known without working out a mesh that rests.</summary>
    public int SubmeshCount => _submeshes.Count;

    /// <summary>The triangles of the first submesh: three corners each.</summary>
    public int[] Triangles { get => Submeshes.Count > 0 ? _submeshes[0].Triangles : []; set => SetTriangles(0, value); }

    /// <summary>Around all positions.</summary>
    public Box Box
    {
        get => _box ??= _fill == null ? Box.Around(_positions) : BoxOf(_fill);
        set => _box = value;
    }

    public void SetTriangles(int submesh, int[] corners)
    {
        while (_submeshes.Count <= submesh) _submeshes.Add(new([]));
        _submeshes[submesh] = new(corners);
        Version++;
    }

    /// <summary>The same mesh once more, for another thread to work out while the game goes on. Null if it does not show a model as it is.</summary>
    public Mesh? Twin => IsModel ? new(Name, _model!) : null;

    /// <summary>The faces of a submesh, each with the looks of its last corner. A model is worked out for that alone, and leaves no garbage.</summary>
    /// <param name="details">Smaller ones are left out of a model.</param>
    public MeshBuilder FacesOf(int submesh, float details)
    {
        if (IsModel) return _model!(details);
        MeshBuilder faces = new();
        int[] corners = Submeshes[submesh].Triangles;
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            int last = corners[i + 2];
            faces.Add(new(_positions[corners[i]], _positions[corners[i + 1]], _positions[last], last < _normals.Length ? _normals[last] : Vector3.Up,
                last < _colors.Length ? _colors[last] : Color.White, last < _texCoords.Length ? _texCoords[last] : default));
        }
        return faces;
    }

    /// <summary>Lets go of what can be worked out again, as soon as somebody reads it. Whoever has brought it into the graphics memory calls this.</summary>
    public void Rest()
    {
        if (!IsModel || _fill != null) return;
        _ = Box;
        _fill = _model;
        _positions = _normals = [];
        _colors = [];
        _texCoords = [];
        for (int i = 0; i < _submeshes.Count; i++) _submeshes[i] = new([]);
    }

    public void Clear()
    {
        _fill = null;
        _positions = _normals = [];
        _tangents = [];
        _colors = [];
        _texCoords = [];
        _submeshes.Clear();
        _box = null;
        Version++;
    }

    private Mesh Filled
    {
        get
        {
            if (_fill == null) return this;
            using MeshBuilder model = _fill(0);
            _fill = null;
            (int version, Box? box) = (Version, _box);
            model.Fill(this);
            (Version, _box) = (version, box);
            return this;
        }
    }

    private void Set<T>(ref T[] field, T[] value)
    {
        field = value;
        Version++;
    }

    /// <summary>Without filling the mesh: most are never read.</summary>
    private static Box BoxOf(Func<float, MeshBuilder> fill)
    {
        using MeshBuilder model = fill(0);
        return model.Box;
    }
}

/// <summary>The triangles of a mesh that one material covers: three corners each.</summary>
public readonly record struct Submesh(int[] Triangles);
