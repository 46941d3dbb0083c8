namespace KZRA.Supports.AssetSupply;

/// <summary>Names an asset and gets it for whoever wants it.</summary>
public interface ISupplySelector<out T> where T : class
{
    string EntryId { get; }

    /// <param name="allowCache">What the selector got last will do, unless the asset was loaded anew since.</param>
    /// <param name="receive">Gets the asset when it is there, which can be at once; null, if there is none.</param>
    void SupplyAsync(bool allowCache, Action<T?> receive);

    /// <summary>Withdraws a request: whoever waited gets nothing any more.</summary>
    void WithdrawFromSupplyAsync(Action<T?> receive);
}
