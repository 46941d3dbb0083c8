using Engine;
using KZRA.Core;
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

    public event Action<SupplySelectorView_Spawner<T>, T>? OnSpawned;

    public event Action<SupplySelectorView_Spawner<T>, T>? OnBeforeDespawn;

    protected override void DoSupply(T? asset)
    {
        if (_copy.Exists()) Complain($"Does not supply multiple spawning ({this}) (prefab = {asset})");
        else if (!asset.Exists()) Complain($"Null supply ({this})");
        else Spawn(asset);
    }

    /// <summary>The place stays empty until the template is there.</summary>
    protected override void DoDefaultSupply() { }

    protected override void DoUnsupply()
    {
        if (!_copy.Exists()) return;
        OnBeforeDespawn?.Invoke(this, _copy);
        DoBeforeDespawn(_copy);
        SuppliedCopies.Despawn(_copy);
        _copy = null;
    }

    protected virtual void DoOnSpawned(T inst) { }

    protected virtual void DoBeforeDespawn(T inst) { }

    private void Complain(string text) => Log.Error($"{text} \n({ObjectUtils.BuildSceneObjectPath(Transform)})", this);

    private void Spawn(T template)
    {
        _copy = SuppliedCopies.Spawn(template, spawnParent.OrNull() ?? Transform, usePooling, spawnResetTransform);
        if (_copy == null) return;
        DoOnSpawned(_copy);
        OnSpawned?.Invoke(this, _copy);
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
        if (spawnStretchRectTransform) inst.SetStretchToParent();
    }
}
