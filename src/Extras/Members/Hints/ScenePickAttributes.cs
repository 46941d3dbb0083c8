using Engine;

namespace KZRA.Core.Editors;

/// <summary>The field is filled by choosing something in the scene.</summary>
public abstract class AScenePickAttribute : InspectorAttribute
{
    public bool excludePrefabInstanceChild;

    public virtual bool AcceptObject<T>(T obj) where T : EngineObject => true;
}

public sealed class ScenePick_GameObjectAttribute : AScenePickAttribute;

public sealed class ScenePick_TransformAttribute : AScenePickAttribute;

public sealed class ScenePick_RigidBodyAttribute : AScenePickAttribute;
