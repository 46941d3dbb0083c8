using Engine;

namespace KZRA.Supports.AssetSupply;

/// <summary>Gets an asset of the supply for something in the scene.</summary>
public abstract class AssetSupplier<TAsset> : SceneComponent where TAsset : class
{
    /// <summary>The asset's id in the supply.</summary>
    public SupplySelector<TAsset> selector = new();

    /// <summary>Asks whenever the object is switched on, and ends when it is switched off; otherwise once in its life.</summary>
    public bool supplyOnEnable = true;

    private Action<TAsset?>? _receive;

    protected virtual void Supply() => selector.SupplyAsync(false, _receive ??= Apply);

    /// <param name="asset">Null, if there is none.</param>
    protected abstract void Apply(TAsset? asset);

    /// <summary>Takes the asset away, because it is not wanted any more.</summary>
    protected virtual void Clear() { }

    protected override void OnCreated()
    {
        if (!supplyOnEnable) Supply();
    }

    protected override void OnEnabled()
    {
        if (supplyOnEnable) Supply();
    }

    protected override void OnDisabled()
    {
        if (supplyOnEnable) End();
    }

    protected override void OnDestroyed()
    {
        if (!supplyOnEnable) End();
    }

    private void End()
    {
        if (_receive != null) selector.WithdrawFromSupplyAsync(_receive);
        Clear();
    }
}

/// <inheritdoc/>
public abstract class AssetSupplier<TAsset, TTarget> : AssetSupplier<TAsset> where TAsset : class where TTarget : SceneComponent
{
    /// <summary>What shows the asset; the one beside it, if left out.</summary>
    public TTarget? target;

    protected TTarget? Target => target.OrNull() ?? Get<TTarget>();
}
