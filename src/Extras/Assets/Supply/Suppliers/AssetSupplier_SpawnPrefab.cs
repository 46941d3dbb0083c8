using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Puts a copy of a template into the scene.</summary>
public sealed class AssetSupplier_SpawnPrefab : AssetSupplier<SceneObject>
{
    /// <summary>Where the copy stands; below this object, if left out.</summary>
    public Transform? spawnParent;

    /// <summary>Reuses copies in place of making new ones.</summary>
    public bool usePooling = true;

    /// <summary>Puts the copy where its parent is, in its own size.</summary>
    public bool spawnResetTransform = true;

    public DesignerEvent<SceneObject> onSpawned = new();

    /// <summary>The copy is about to go.</summary>
    public DesignerEvent<SceneObject> onDespawned = new();

    private SceneObject? _copy;

    public AssetSupplier_SpawnPrefab() => supplyOnEnable = false;

    protected override void Apply(SceneObject? asset)
    {
        Clear();
        if (asset == null) return;
        _copy = SuppliedCopies.Spawn(asset, spawnParent.OrNull() ?? Transform, usePooling, spawnResetTransform);
        if (_copy != null) onSpawned.Invoke(_copy);
    }

    protected override void Clear()
    {
        if (!_copy.Exists()) return;
        onDespawned.Invoke(_copy);
        SuppliedCopies.Despawn(_copy);
        _copy = null;
    }
}
