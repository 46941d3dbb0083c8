using Engine;
using Varrow;

/// <summary>Keeps what was bought until there is a world that can take it.</summary>
public static class PurchaseHandler
{
    [field: RunState] public static EventQueue<Inventory.Product> PurchasesQueue { get; private set; } = new();

    /// <summary>The store is open.</summary>
    [field: RunState] public static EventQueue<Store> InitializedQueue { get; private set; } = new();
}
