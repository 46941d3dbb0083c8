using Engine;

namespace Varrow;

/// <summary>Marks an object, so that others find it below its root.</summary>
public sealed class Tag : SceneComponent
{
    public string tag = "";
}
