namespace KZRA.Supports.AssetSupply;

/// <summary>One request for an asset, until it is answered or disposed.</summary>
public sealed class SimpleSupplyHandler<T> : IDisposable where T : class
{
    private readonly ISupplySelector<T> _supply;
    private readonly Action<T?>? _onReceived;
    private readonly Action<T?> _receive;

    private SimpleSupplyHandler(ISupplySelector<T> supply, Action<T?>? onReceived) =>
        (_supply, _onReceived, _receive) = (supply, onReceived, Receive);

    /// <summary>What was received; null before that and when disposed.</summary>
    public T? SuppliedObject { get; private set; }

    /// <param name="onReceived">Can be called before this returns.</param>
    public static SimpleSupplyHandler<T> SupplyNow(ISupplySelector<T> supply, Action<T?>? onReceived)
    {
        SimpleSupplyHandler<T> handler = new(supply, onReceived);
        supply.SupplyAsync(true, handler._receive);
        return handler;
    }

    public void Dispose()
    {
        _supply.WithdrawFromSupplyAsync(_receive);
        SuppliedObject = null;
    }

    private void Receive(T? asset)
    {
        SuppliedObject = asset;
        _onReceived?.Invoke(asset);
    }
}
