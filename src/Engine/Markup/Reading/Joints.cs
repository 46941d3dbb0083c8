namespace Engine;

/// <summary>
/// Joints that a file names before their model has made them. They are made here; the model then finds and places them.
/// </summary>
internal sealed class Joints(Loading loading)
{
    private readonly List<(SceneObject Owner, SceneObject Joint, string Path, Written Place)> _asked = [];

    public SceneObject Get(SceneObject owner, string path, Written place)
    {
        SceneObject at = owner;
        foreach (string name in path.Split('/'))
        {
            SceneObject? next = at.Find(name);
            if (next == null)
            {
                next = SceneObject.NewTemplate(name);
                at.Transform.Adopt(next.Transform);
            }
            at = next;
        }
        _asked.Add((owner, at, path, place));
        return at;
    }

    /// <summary>Complains about all that no model has taken over.</summary>
    public void Check()
    {
        foreach ((SceneObject owner, SceneObject joint, string path, Written place) in _asked)
        {
            IReadOnlyList<SceneMesh> parts = owner.Get<SceneModel>()?.Parts ?? [];
            if (parts.Any(p => p.Object == joint)) continue;
            string hint = Nearest.Hint(path, parts.Select(p => PathOf(p.Object, owner)));
            string model = owner.Get<SceneModel>()?.Model?.ToString() ?? "an object without a model";
            loading.Report(place, $"{model} has no joint \"{path}\"{hint}");
        }
    }

    private static string PathOf(SceneObject joint, SceneObject owner) =>
        joint == owner ? "" : joint.Parent == owner ? joint.Name : $"{PathOf(joint.Parent!, owner)}/{joint.Name}";
}
