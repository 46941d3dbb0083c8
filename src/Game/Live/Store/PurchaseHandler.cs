using Engine;
using Varrow;

/// <summary>Keeps what was bought until there is a world that can take it.</summary>
public static class PurchaseHandler
{
    static PurchaseHandler() => RunReset.Register(() => (PurchasesQueue, InitializedQueue) = (new(), new()));

    public static EventQueue<Inventory.Product> PurchasesQueue { get; private set; } = new();

    /// <summary>The store is open.</summary>
    public static EventQueue<Store> InitializedQueue { get; private set; } = new();
}
