namespace Engine;

/// <summary>Shows a model and makes each of its joints a child object, so that clips and code find <c>body/arm</c>.</summary>
public sealed class SceneModel : SceneComponent
{
    // What the model made here: the object itself, its joints and crowds.
    [Authored] private List<SceneMesh> _parts = [];

    [field: Authored] public Model? Model
    {
        get => field.OrNull();
        set
        {
            if (field == value) return;
            field = value;
            Build();
        }
    }

    /// <summary>What shows the model: one part for the object itself, one for each joint and each crowd.</summary>
    public IReadOnlyList<SceneMesh> Parts => _parts;

    /// <summary>Joints of the same path keep their object, with all that was hung on it.</summary>
    private void Build()
    {
        List<SceneMesh> old = _parts;
        _parts = [];
        if (Model is { } model)
        {
            Show(Object, model.Mesh);
            AddJoints(Object, model, model.Shapes);
            foreach (Model.Shape shape in model.Shapes)
                if (shape is Model.Part { IsCrowd: true } crowd) AddCrowd(crowd, model.Scale);
        }
        // Joints deeper in the tree go first.
        for (int i = old.Count - 1; i >= 0; i--)
        {
            if (_parts.Contains(old[i])) continue;
            SceneObject joint = old[i].Object;
            if (joint != Object && joint.Transform.Children.Count == 0) joint.DestroyNow();
            else old[i].DestroyNow();
        }
    }

    private void AddJoints(SceneObject parent, Model model, List<Model.Shape> shapes)
    {
        foreach (Model.Shape shape in shapes)
        {
            if (shape is not Model.Joint joint) continue;
            SceneObject part = parent.Find(joint.Name) ?? new(joint.Name, parent);
            part.Transform.LocalPosition = joint.At * model.Scale;
            part.Transform.LocalEulerAngles = joint.Turn;
            Show(part, model.MeshOf(joint));
            AddJoints(part, model, joint.Shapes);
        }
    }

    private void AddCrowd(Model.Part crowd, float scale)
    {
        SceneMesh shown = Show(new(crowd.Model!.Name, Object), crowd.Model.Whole);
        shown.Copies = crowd.Copies(scale);
        shown.Values.Set("color", crowd.Color);
    }

    private SceneMesh Show(SceneObject part, Mesh mesh)
    {
        SceneMesh shown = part.GetOrAdd<SceneMesh>();
        shown.SharedMesh = mesh;
        _parts.Add(shown);
        return shown;
    }
}
