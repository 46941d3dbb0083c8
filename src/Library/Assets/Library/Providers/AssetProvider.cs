using Engine;

namespace Qxv.AssetManager;

/// <summary>Shows an asset of the library somewhere in the scene.</summary>
public abstract class AssetProvider : SceneComponent
{
    /// <summary>The asset's id in the library.</summary>
    public AssetSelector selector = new();

    /// <summary>Looks the asset up whenever the object is switched on; otherwise only the first time.</summary>
    public bool provideOnEnable = true;

    /// <summary>Looks the asset up again and shows it.</summary>
    public void ProvideAsset()
    {
        Invalidate();
        DoProvideAsset();
    }

    protected virtual void Invalidate() => selector.Invalidate();

    protected abstract void DoProvideAsset();

    protected override void OnCreated()
    {
        if (!provideOnEnable) ProvideAsset();
    }

    protected override void OnEnabled()
    {
        if (provideOnEnable) ProvideAsset();
    }
}

/// <inheritdoc/>
public abstract class AssetProvider<TAsset, TTarget> : AssetProvider where TAsset : EngineObject where TTarget : SceneComponent
{
    /// <summary>What shows the asset; the one beside it, if left out.</summary>
    public TTarget? target;

    /// <summary>While the asset is not loaded, the target stays as it is.</summary>
    public bool ignoreError;

    protected sealed override void DoProvideAsset()
    {
        if (selector.Entry is not { } entry)
        {
            Logger.Error(this, GetType().Name, "Invalid Address \"{0}\"", selector.ID);
            return;
        }
        if (!entry.Loaded)
        {
            if (ignoreError) return;
            Logger.Error(this, GetType().Name, "Asset \"{0}\" not ready ({1}) -> ({2})", selector.ID, Name, entry.Address);
        }
        if ((target.OrNull() ?? Get<TTarget>()) is { } shown) DoUpdateAsset(shown, entry.GetRuntimeAsset<TAsset>());
    }

    /// <param name="asset">Null, if it is not loaded or something else.</param>
    protected abstract void DoUpdateAsset(TTarget shown, TAsset? asset);
}
