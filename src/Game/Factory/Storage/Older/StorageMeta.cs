using Engine;

/// <summary>What is special about the storage beside it.</summary>
public sealed class StorageMeta : SceneComponent
{
    public bool noShadow;
}
