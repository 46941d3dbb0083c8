using Engine;

namespace Qxv.AssetManager;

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
