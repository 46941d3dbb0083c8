using Engine;

namespace KZRA.Supports.AssetSupply;

/// <inheritdoc/>
public abstract class SupplySelectorView<T, TTarget> : SupplySelectorView<T> where T : class where TTarget : SceneComponent
{
    /// <summary>What shows the asset; the one beside it, if left out.</summary>
    public TTarget? target;

    protected TTarget? Target => target.OrNull() ?? Get<TTarget>();
}
