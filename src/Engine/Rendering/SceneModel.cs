namespace Engine;

/// <summary>Shows a model and makes each of its joints a child object, so that clips and code find <c>body/arm</c>.</summary>
public sealed class SceneModel : SceneComponent
{
    [DeclaredOnly]
    public Model? Model { get; set; }

    /// <summary>Around all that it and the objects below it show, in the world.</summary>
    [DeclaredOnly]
    public Box Box => default;
}
