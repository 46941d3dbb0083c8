using Engine;

namespace Varrow;

/// <summary>Marks an object, so that others find it below its root.</summary>
public sealed class Tag : SceneComponent
{
    public string tag = "";

    /// <summary>The first object with that tag, here or below. Those that are switched off don't count.</summary>
    public static SceneObject? Find(SceneObject root, string tag) => root.GetAllInChildren<Tag>().Find(one => one.tag == tag)?.Object;
}
