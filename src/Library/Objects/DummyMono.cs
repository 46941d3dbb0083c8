using Engine;

namespace OstrelExtra;

/// <summary>A mark on an object, by which code finds it again.</summary>
public sealed class DummyMono : SceneComponent
{
    [field: Authored] public string Label { get; set; } = "";

    public bool IsLabel(string? s) => Label == s;

    public static DummyMono Add(SceneObject sceneObject, string? label)
    {
        DummyMono mark = sceneObject.Add<DummyMono>();
        mark.Label = label ?? "";
        return mark;
    }

    /// <summary>The object's own mark, with the label it has, else a new one.</summary>
    public static DummyMono Get(SceneObject sceneObject, string? newLabel) => sceneObject.Get<DummyMono>() ?? Add(sceneObject, newLabel);

    /// <summary>Marks a new object in the active scene.</summary>
    public static DummyMono Create(string name, string? label) => Add(new SceneObject(name), label);

    /// <summary>All marks with that label in the active scene, inactive ones too.</summary>
    public static IEnumerable<DummyMono> SearchAll(string? label) =>
        ObjectUtils.GetSceneObjectsOfType<DummyMono>().Where(mark => mark.IsLabel(label));

    public static DummyMono? Search(string? label) => SearchAll(label).FirstOrDefault();

    /// <summary>The first one on the object or below.</summary>
    public static DummyMono? Search(SceneObject sceneObject, string? label, bool includeInactive = false) =>
        sceneObject.GetAllInChildren<DummyMono>(includeInactive).Find(mark => mark.IsLabel(label));
}
