using Engine;
using Varrow;

namespace Services;

/// <summary>A shop that takes no money. It remembers what was bought until the game has taken it, as a real one does.</summary>
public sealed class LocalStore(string folder) : IPlatformStore
{
    private readonly string _path = Path.Combine(folder, "purchases.json");
    private readonly List<StoreTransaction> _unfinished = KeptFile.Read<List<StoreTransaction>>(Path.Combine(folder, "purchases.json"));

    private Action<StoreTransaction>? _paid;

    /// <summary>Whoever listens hears of all that is still unfinished, too.</summary>
    public event Action<StoreTransaction>? Paid
    {
        add
        {
            _paid += value;
            foreach (StoreTransaction transaction in _unfinished.ToArray()) value!(transaction);
        }
        remove => _paid -= value;
    }

    public Task<IReadOnlyDictionary<string, StoreOffer>?> Open(IReadOnlyList<Inventory.Product> products) =>
        Task.FromResult<IReadOnlyDictionary<string, StoreOffer>?>(products.ToDictionary(
            static product => product.id, static product => new StoreOffer(FormattableString.Invariant($"${product.price}"), "USD", (decimal)product.price)));

    public Task<string?> Buy(Inventory.Product product)
    {
        TaskCompletionSource<string?> answer = new();
        Device.Ask(T._("Store/Buy"), string.Format(T._("Store/Pretend"), product.LocalizedPriceString), [T._("General/OK"), T._("General/Cancel")], button =>
        {
            if (button == 0) Pay(product);
            answer.SetResult(button == 0 ? null : "UserCancelled");
        });
        return answer.Task;
    }

    public void Finish(StoreTransaction transaction)
    {
        if (_unfinished.Remove(transaction)) KeptFile.Write(_path, _unfinished);
    }

    private void Pay(Inventory.Product product)
    {
        StoreTransaction transaction = new(product.id, Guid.NewGuid().ToString("N"));
        _unfinished.Add(transaction);
        KeptFile.Write(_path, _unfinished);
        _paid?.Invoke(transaction);
    }
}
