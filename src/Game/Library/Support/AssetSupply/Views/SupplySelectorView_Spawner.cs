using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;

namespace KZRA.Supports.AssetSupply;

/// <summary>Puts a copy of the template that it is told to get into the scene.</summary>
public abstract class SupplySelectorView_Spawner<T> : SupplySelectorView<T> where T : EngineObject
{
    /// <summary>Where the copy stands; below this object, if left out.</summary>
    public Transform? spawnParent;

    /// <summary>Reuses copies in place of making new ones.</summary>
    public bool usePooling = true;

    /// <summary>Puts the copy where its parent is, in its own size.</summary>
    public bool spawnResetTransform = true;

    private T? _copy;
    private CallbackList<SupplySelectorView_Spawner<T>, T>? _onSpawned, _onBeforeDespawn;

    public event Action<SupplySelectorView_Spawner<T>, T>? OnSpawned
    {
        add => _onSpawned += value;
        remove => _onSpawned -= value;
    }

    public event Action<SupplySelectorView_Spawner<T>, T>? OnBeforeDespawn
    {
        add => _onBeforeDespawn += value;
        remove => _onBeforeDespawn -= value;
    }

    protected override void DoSupply(T? asset)
    {
        string place = ObjectUtils.BuildSceneObjectPath(Transform);
        if (_copy.Exists()) Log.Error($"Does not supply multiple spawning ({this}) (prefab = {asset}) \n({place})", this);
        else if (!asset.Exists()) Log.Error($"Null supply ({this}) \n({place})", this);
        else Spawn(asset);
    }

    /// <summary>The place stays empty until the template is there.</summary>
    protected override void DoDefaultSupply() { }

    protected override void DoUnsupply()
    {
        if (!_copy.Exists()) return;
        _onBeforeDespawn?.Invoke(this, _copy);
        DoBeforeDespawn(_copy);
        SuppliedCopies.Despawn(_copy);
        _copy = null;
    }

    protected virtual void DoOnSpawned(T inst) { }

    protected virtual void DoBeforeDespawn(T inst) { }

    private void Spawn(T template)
    {
        _copy = SuppliedCopies.Spawn(template, spawnParent.OrNull() ?? Transform, usePooling, spawnResetTransform);
        if (_copy == null) return;
        DoOnSpawned(_copy);
        _onSpawned?.Invoke(this, _copy);
    }
}

/// <inheritdoc/>
public class SupplySelectorView_Spawner : SupplySelectorView_Spawner<EngineObject>;

/// <summary>Puts a copy of the template that it is told to get into the interface.</summary>
public sealed class SupplySelectorView_Spawner_RectTransform : SupplySelectorView_Spawner<UiRect>
{
    /// <summary>The copy fills its parent.</summary>
    public bool spawnStretchRectTransform;

    protected override void DoOnSpawned(UiRect inst)
    {
        if (!spawnStretchRectTransform) return;
        inst.SetAnchors(Vector2.Zero, Vector2.One);
        inst.SetOffsets(Vector2.Zero, Vector2.Zero);
    }
}
