using KZRA.Core.MVC;

namespace KZRA.Supports.AssetSupply;

/// <summary>Shows the asset that it is told to get.</summary>
public abstract class SupplySelectorView<T> : View<ISupplySelector<T>> where T : class
{
    /// <summary>What the selector got last will do.</summary>
    public bool allowSupplySelectorCache = true;

    private Action<T?>? _receive;

    protected override void OnSetup()
    {
        base.OnSetup();
        DoDefaultSupply();
        Data?.SupplyAsync(allowSupplySelectorCache, _receive ??= DoSupply);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (_receive != null) Data?.WithdrawFromSupplyAsync(_receive);
        DoUnsupply();
    }

    /// <param name="asset">Null, if there is none.</param>
    protected abstract void DoSupply(T? asset);

    /// <summary>Shows something else until the asset is there.</summary>
    protected virtual void DoDefaultSupply() => DoSupply(null);

    protected virtual void DoUnsupply() => DoSupply(null);
}
