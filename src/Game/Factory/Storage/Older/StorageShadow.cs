using Engine;

/// <summary>Lies on the ground below what a storage holds.</summary>
[DeclaredOnly]
public sealed class StorageShadow : SceneComponent
{
    public void Setup(IStorageController storage) { }
}
