/*
 * Answers requests for one supply entry from the value it kept, from the loaded entry, or by
 * queueing them until the entry answers. The first two ways answer before SupplyAsync returns.
 */
using Engine;
using KZRA.Core.CallbackLists;

namespace KZRA.Supports.AssetSupply;

/// <summary>Names an asset of the supply. Content files write its id.</summary>
public sealed class SupplySelector<T> : ISupplySelector<T> where T : class
{
    [Authored] private string _id = "";

    private T? _lastValue;
    private int _lastLoadIdentity;
    private CallbackList<T?>? _waiting;
    private Action<T?>? _receive;

    public SupplySelector() { }

    public SupplySelector(string id) => _id = id;

    public string EntryId => _id;

    public bool HasSelection => _id.Length > 0;

    public void SupplyAsync(bool allowCache, Action<T?> receive)
    {
        if (string.IsNullOrWhiteSpace(_id))
        {
            receive(null);
            return;
        }
        SupplyEntry entry = AssetSupplyProjectSettings.Instance.System.GetEntry(_id);
        // Both load identities start at 0, so before the first supply it is the missing value that
        // prevents a hit.
        if (allowCache && _lastLoadIdentity == entry.LoadIdentity && _lastValue.Exists())
        {
            receive(_lastValue);
        }
        else if (entry.IsLoaded)
        {
            (_lastValue, _lastLoadIdentity) = (entry.Supply<T>(), entry.LoadIdentity);
            receive(_lastValue);
        }
        else
        {
            // Queued before the entry is asked, because the entry can answer within that call.
            _waiting += receive;
            entry.SupplyAsync(_receive ??= Receive);
        }
    }

    public void WithdrawFromSupplyAsync(Action<T?> receive) => _waiting -= receive;

    /// <summary>Forgets the asset that was supplied last.</summary>
    public void ClearCache() => _lastValue = null;

    /// <summary>The first answer serves everyone who waits.</summary>
    private void Receive(T? asset)
    {
        // Detached before the call, so a receiver that asks again joins a new queue, and further
        // answers from the entry find nobody to serve twice.
        CallbackList<T?>? waiting = _waiting;
        _waiting = null;
        waiting?.Invoke(asset);
    }
}
